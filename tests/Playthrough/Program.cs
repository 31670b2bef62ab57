using Korvalith.Engine;
using Korvalith.Engine.Platform;
using Korvalith.Playthrough;

var options = PlayOptions.Parse(args);
var calendar = new Calendar(options.Month);
var diary = new Diary(calendar);
var dataFolder = Directory.CreateTempSubdirectory("korvalith").FullName;
PlatformLog.Target = diary;
SharedRandom.Seed(options.Seed);
if (options.Days == 0)
{
    Play();
}

for (var visit = 0; visit < options.Days * 3; visit++)
{
    Play();

    // Morning, noon and evening.
    calendar.Pass(TimeSpan.FromHours(visit % 3 == 2 ? 14 : 5) - TimeSpan.FromMinutes(options.Minutes));
}

diary.Summarize();
Directory.Delete(dataFolder, recursive: true);

void Play()
{
    using var visit = new Visit(calendar, dataFolder);
    new Player(visit, diary, options).Play(TimeSpan.FromMinutes(options.Minutes));
}
