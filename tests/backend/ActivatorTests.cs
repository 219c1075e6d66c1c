/*
 * Builds a sample record through UniversalActivator, with lambdas allowed and not, and compares it
 * with one made directly.
 */
using Zelkor.ZelkorLib.Util.ReflectionHelpers.Activators;

namespace Zelkor.Tests;

public class ActivatorTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_activator_passes_the_arguments_to_the_constructor_in_order(bool canUseLambda)
    {
        DObjectActivator create = UniversalActivator.GetActivator(typeof(Room).GetConstructors().Single(), canUseLambda);
        Assert.Equal(new Room("cellar", 4), create("cellar", 4));
    }

    /// <summary>
    /// As a record it compares by its values, and its only public constructor satisfies Single.
    /// </summary>
    private sealed record Room(string Name, int Seats);
}
