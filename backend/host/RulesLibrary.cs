using System.Reflection;
using Zelkor.ZelkorLib.Data.Factories;

namespace Cinderlot.Host;

/// <summary>Finds the game's rules in the library that holds them.</summary>
public static class RulesLibrary
{
    public static IBackendServerFactory Load(string file)
    {
        Type[] factories =
        [
            .. Assembly.LoadFrom(Path.Combine(AppContext.BaseDirectory, file)).GetTypes()
                .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IBackendServerFactory))),
        ];
        return factories is [{ } only]
            ? (IBackendServerFactory)Activator.CreateInstance(only)!
            : throw new HostStartException($"{file} should hold one {nameof(IBackendServerFactory)}, but holds {factories.Length}");
    }
}
