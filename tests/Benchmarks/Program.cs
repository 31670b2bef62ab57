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

foreach (var (name, run) in benchmarks.Where(benchmark => args.Length == 0 || args.Contains(benchmark.Name)))
{
    Console.WriteLine($"== {name}");
    run();
}
