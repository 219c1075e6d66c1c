using System.Globalization;
using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Cinderlot.Client.ViewModel.Tests.Avanpost;

public sealed class SquadPickerTests
{
    // A letter is a role (healer, defender, support, any), a number a hero's power.
    [Theory]
    [InlineData("H D", "H60 H45 D50 D40", 100, "H60 D40")] // the weakest who still suffice
    [InlineData("H D", "H60 H45 D50 D40", 200, "H60 D50")] // too weak: the strongest stay
    [InlineData("A H", "H60 S10", 60, "H60 S10")] // a named role chooses before "any"
    [InlineData("H", "S90 D30 S20", 25, "D30")] // nobody has the role
    [InlineData("H", "S90 H50 S50", 50, "H50")] // the role counts
    [InlineData("H", "S90 S60 H10", 50, "S60")] // but whoever is too weak may not go
    [InlineData("H D", "S90 H20 D30 S70", 110, "S90 D30")] // and one stranger may be enough
    [InlineData("H", "H50 H49.5", 50, "H49.5")] // the squad's power is rounded up
    [InlineData("A", "S30 D30", 99, "S30")]
    [InlineData("H H H", "H1 H2 H3", 99, "H3 H2")] // two seats are free
    [InlineData("H D", "H20 D30", 99, "H20 D30")] // all go, and are too weak
    [InlineData("H", "", 1, "")]
    public void The_open_roles_get_the_weakest_heroes_who_suffice(string roles, string heroes, int required, string picked)
    {
        var picker = new SquadPicker<string>(
            heroes.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            RoleOf,
            hero => decimal.Parse(hero[1..], CultureInfo.InvariantCulture));

        Assert.Equal(picked, string.Join(' ', picker.Pick(roles.Split(' ').Select(RoleOf), freeSeats: 2, seatedPower: 0, required)));
    }

    private static CharacterRoleEnum RoleOf(string word) => word[0] switch
    {
        'H' => CharacterRoleEnum.Healer,
        'D' => CharacterRoleEnum.Defender,
        'S' => CharacterRoleEnum.Support,
        _ => CharacterRoleEnum.Any,
    };
}
