using System.Reflection;

// Runs all classes whose name ends in "Benchmark", or only those whose names begin with an argument.
foreach (Type benchmark in typeof(Program).Assembly.GetTypes().Where(type => type.Name.EndsWith("Benchmark")))
{
    if (args.Length == 0 || args.Any(name => benchmark.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)))
        benchmark.GetMethod("Run", BindingFlags.Static | BindingFlags.Public)!.CreateDelegate<Action>()();
}
