using System.Reflection;
using Zelkor.ZelkorLib.Data.Factories;

namespace Cinderlot.Host;

/// <summary>Loads the game's rules from their library.</summary>
public static class RulesLibrary
{
    public static IBackendServerFactory Load(string file)
    {
        Type[] factories =
            [.. Open(file).GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IBackendServerFactory)))];
        return factories is [{ } only]
            ? (IBackendServerFactory)Activator.CreateInstance(only)!
            : throw new HostStartException($"{file} must contain one {nameof(IBackendServerFactory)}, but contains {factories.Length}");
    }

    private static Assembly Open(string file)
    {
        try
        {
            return Assembly.LoadFrom(Path.Combine(AppContext.BaseDirectory, file));
        }
        catch (BadImageFormatException error)
        {
            throw new HostStartException($"{file} is not a .NET library. Check --rules", error);
        }
    }
}
