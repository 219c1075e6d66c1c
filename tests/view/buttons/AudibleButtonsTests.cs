using Brassfold.Cinderlot.View.Warehouse;

namespace Cinderlot.Client.View.Tests.Buttons;

public sealed class AudibleButtonsTests
{
    /// <summary>Whoever builds a window does not miss a sound; whoever plays does.</summary>
    [Fact]
    public void Every_button_of_the_town_the_map_and_a_battle_is_heard()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().FillTavern(1);
            seed.Player.Garage.UnlockAll();
        });
        var field = new Battlefield(game);
        Assert.Empty(SilentButtons(game));

        field.Depart();
        game.Settle();
        Assert.Empty(SilentButtons(game));

        field.Attack("squad_chief_bucketjaw");
        Assert.Empty(SilentButtons(game));
    }

    /// <summary>In closed windows too: they are all there, only not drawn.</summary>
    private static IEnumerable<string> SilentButtons(TestClient game) =>
        from button in game.Stage.Views<Button>()
        where button.Owner.ActiveInHierarchy
        where button.Get<AdvancedButton>() is null && button.Get<ContinuesButton>() is null && button.Get<ActionButtonView>() is null
        select button.Owner.Path;
}
