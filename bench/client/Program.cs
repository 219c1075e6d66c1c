using System.Reflection;

// Runs all classes whose name ends in "Benchmark". If there are arguments, runs only the classes whose name begins with one of them.
foreach (Type benchmark in typeof(Program).Assembly.GetTypes().Where(type => type.Name.EndsWith("Benchmark")))
{
    if (args.Length == 0 || args.Any(name => benchmark.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)))
        benchmark.GetMethod("Run", BindingFlags.Static | BindingFlags.Public)!.CreateDelegate<Action>()();
}
