using System.Reflection;

// Runs all classes whose name ends in "Trial", or only those whose names begin with an argument.
foreach (Type trial in typeof(Program).Assembly.GetTypes().Where(type => type.Name.EndsWith("Trial")))
{
    if (args.Length == 0 || args.Any(name => trial.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)))
        trial.GetMethod("Run", BindingFlags.Static | BindingFlags.Public)!.CreateDelegate<Action>()();
}
