using Korvalith.Playthrough;

return new Story(PlayOptions.Parse(args), Console.Out).Play() ? 0 : 1;
