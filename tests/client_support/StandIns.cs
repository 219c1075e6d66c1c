using System.Reflection;
using Brassfold.Cinderlot.ViewModel;
using NSubstitute;

namespace Brassfold.Cinderlot.Tests.Play;

// PENDING(link): goes, with the package, when every model has landed
/// <summary>Binds an empty stand-in for each model that is asked for and has no class yet.</summary>
internal sealed class StandIns : Installer
{
    private static readonly Type[] Types = [.. typeof(MainBehaviour).Assembly.GetTypes(), .. typeof(GameViewModelInstaller).Assembly.GetTypes()];

    private static readonly Type[] Missing =
    [
        .. Types.Where(type => type is { IsInterface: true, IsGenericType: false } && type.Name.Contains("Model") && !type.Name.Contains("ViewModel"))
            .Except(Types.Where(type => type.IsClass).SelectMany(type => type.GetInterfaces())),
    ];

    protected override void InstallBindings()
    {
        MethodInfo bind = typeof(Installer).GetMethod(nameof(BindInstance))!;
        foreach (Type contract in Missing) bind.MakeGenericMethod(contract).Invoke(this, [Substitute.For([contract], [])]);
    }
}
