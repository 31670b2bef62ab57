/*
 * Picks one of three runs by the arguments; --random brings its own exit code, the others give 0
 * for success, 1 for trouble, and 2 means unreadable options.
 */
using Korvalith.Playthrough;
using Korvalith.Playthrough.Whims;

if (args is ["--random", ..])
{
    return RandomCommand.Run(args);
}

PlayOptions options;
try
{
    options = PlayOptions.Parse(args);
}
catch (Exception mistake) when (mistake is ArgumentException or FormatException)
{
    Console.Error.WriteLine(mistake.Message);
    Console.Error.WriteLine(PlayOptions.Usage);
    return 2;
}

if (options.Nights > 0)
{
    return Nights.Run(options, Console.Out) ? 0 : 1;
}

return new Story(options, Console.Out).Play() ? 0 : 1;
