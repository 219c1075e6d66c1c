using System.Globalization;
using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Cinderlot.Client.ViewModel.Tests.Outpost;

public sealed class SquadPickerTests
{
    // A letter is a role (healer, defender, support, any), and a number is a hero's power.
    [Theory]
    [InlineData("H D", "H60 H45 D50 D40", 100, "H60 D40")] // the weakest heroes with enough power
    [InlineData("H D", "H60 H45 D50 D40", 200, "H60 D50")] // no pair has enough power, so the strongest are chosen
    [InlineData("A H", "H60 S70", 130, "H60 S70")] // the named role is filled before "any"
    [InlineData("H", "S90 D30 S20", 25, "D30")] // no healer is available, so the weakest hero with enough power is chosen
    [InlineData("H", "S90 H50 S50", 50, "H50")] // heroes with the role are preferred
    [InlineData("H", "S90 S60 H10", 50, "S60")] // the healer is too weak, so another hero is chosen
    [InlineData("H D", "S90 H20 D30 S70", 110, "S90 D30")] // one hero without the role is enough
    [InlineData("H", "H50 H49.5", 50, "H49.5")] // the squad's power is rounded up
    [InlineData("A", "S30 D30", 99, "S30")]
    [InlineData("H H H", "H1 H2 H3", 99, "H3 H2")] // three roles are required, but only two seats are free
    [InlineData("H D", "H20 D30", 99, "H20 D30")] // no squad has enough power, so the strongest one is chosen
    [InlineData("H", "", 1, "")]
    public void The_automatic_selection_fills_a_squad_with_the_weakest_heroes_who_together_have_enough_power(
        string roles, string heroes, int required, string picked)
    {
        var picker = new SquadPicker<string>(
            heroes.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            RoleOf,
            hero => decimal.Parse(hero[1..], CultureInfo.InvariantCulture));

        Assert.Equal(picked, string.Join(' ', picker.Pick(roles.Split(' ').Select(RoleOf), freeSlots: 2, selectedPower: 0, required)));
    }

    private static CharacterRoleEnum RoleOf(string word) => word[0] switch
    {
        'H' => CharacterRoleEnum.Healer,
        'D' => CharacterRoleEnum.Defender,
        'S' => CharacterRoleEnum.Support,
        _ => CharacterRoleEnum.Any,
    };
}
