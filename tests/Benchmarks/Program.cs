using Korvalith.Benchmarks;

(string Name, Action Run)[] benchmarks =
[
    ("opening", OpeningBenchmark.Run),
    ("currency", CurrencyBenchmark.Run),
    ("drawing", DrawingBenchmark.Run),
    ("frame", FrameBenchmark.Run),
    ("save", SaveBenchmark.Run),
    ("tick", TickBenchmark.Run),
    ("studio", StudioBenchmark.Run),
];

// The window library would make do without one, and crash when it starts for the second time.
var lacksDisplay = OperatingSystem.IsLinux()
    && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY") + Environment.GetEnvironmentVariable("WAYLAND_DISPLAY"));

foreach (var (name, run) in benchmarks.Where(benchmark => args.Length == 0 || args.Contains(benchmark.Name)))
{
    Console.WriteLine($"== {name}");
    if (lacksDisplay && name is ("opening" or "drawing"))
    {
        Console.WriteLine("needs a display, and there is none");
        continue;
    }

    run();
}
