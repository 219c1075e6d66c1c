/*
 * Checks that of two chips on one cell only one is shown, and that the hidden one appears once the
 * other is removed, whether it is a quest or a monster.
 */
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Brassfold.Cinderlot.Tests.ViewModel.Map;

public sealed class LocationViewModelTests
{
    [Fact]
    public void A_map_object_that_is_hidden_by_another_one_on_the_same_cell_appears_when_the_upper_one_is_removed()
    {
        var yard = new DrawMapParams("plains", default, default, default, default, default, default, new int[5, 1]);
        var location = new LocationModel(new ModelItem<int>(0), mapMovementCost: 2, yard, [Guard(1)], [Chest(1), Chest(2)], default);
        var screen = new LocationViewModel();
        screen.Set(location);

        location.RemoveMonster(new Int2(1, 0));
        // The chest on cell 2 was visible from the start; the one on cell 1 is appended when its
        // guard goes.
        Assert.Equal([2, 1], screen.Quests.Select(chip => chip.Position.x));

        // Now the roles are reversed: the guard arrives on a cell where a chest already lies.
        location.SetChips([], [Guard(2)]);
        location.RemoveChips([Chest(2).SpawnerID]);
        Assert.Equal(2, Assert.Single(screen.Monsters).Position.x);
    }

    private static MonsterChipData Guard(int x) => new("squad", new Int2(x, 0), false, 0, ThreatLevelEnum.Low);

    private static QuestChipData Chest(int x) => new("chest", new Int2(x, 0), false, false, (uint)x, null);
}
