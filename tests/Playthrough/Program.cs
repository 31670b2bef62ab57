using Korvalith.Playthrough;
using Korvalith.Playthrough.Whims;

return args is ["--random", ..] ? RandomCommand.Run(args)
    : new Story(PlayOptions.Parse(args), Console.Out).Play() ? 0 : 1;
