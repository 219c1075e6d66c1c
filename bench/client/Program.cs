using System.Reflection;

// Every class here whose name ends in "Trial" has a static Run. Those are run that the arguments name, or else all.
foreach (Type trial in typeof(Program).Assembly.GetTypes().Where(type => type.Name.EndsWith("Trial")))
{
    if (args.Length == 0 || args.Any(name => trial.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)))
        trial.GetMethod("Run", BindingFlags.Static | BindingFlags.Public)!.CreateDelegate<Action>()();
}
