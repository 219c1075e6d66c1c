using System.Reflection;

AssemblyName game = Assembly.GetExecutingAssembly().GetName();
Console.WriteLine($"{game.Name} {game.Version?.ToString(3)}");
