using Brassfold.Cinderlot.View.Warehouse;

namespace Cinderlot.Client.View.Tests.Buttons;

public sealed class AudibleButtonsTests
{
    /// <summary>Developers may not notice a missing sound, but players do.</summary>
    [Fact]
    public void Every_button_in_the_town_on_the_map_and_in_a_battle_has_a_sound()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().FillTavern(1);
            seed.Player.Garage.UnlockAll();
        });
        var field = new TestBattle(game);
        Assert.Empty(SilentButtons(game));

        field.Depart();
        game.Settle();
        Assert.Empty(SilentButtons(game));

        field.Attack("squad_chief_bucketjaw");
        Assert.Empty(SilentButtons(game));
    }

    /// <summary>Returns the buttons without a sound, including those of closed windows.</summary>
    private static IEnumerable<string> SilentButtons(TestClient game) =>
        from button in game.Stage.Views<Button>()
        where button.Owner.ActiveInHierarchy
        where button.Get<AdvancedButton>() is null && button.Get<ContinuesButton>() is null && button.Get<ActionButtonView>() is null
        select button.Owner.Path;
}
