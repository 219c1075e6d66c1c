using Brassfold.Cinderlot.Lib.Model.Quests;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Downtown;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Tests.Play;

// Causes the events for which quests are waiting, such as a won battle or the return to the town.
internal sealed partial class Completionist
{
    private readonly HashSet<BuildingType> seen = [];

    private void WorkOn(QuestData.Condition cause)
    {
        switch (EventID.NameOf((ushort)cause.EventID))
        {
            case nameof(EventID.InteractiveReached):
                Reach(cause.EntityID);
                break;
            case nameof(EventID.BattleWin):
                Hunt();
                break;
            case var _ when Game.Place is IMapState:
                DriveHome();
                break;
            case nameof(EventID.DowntownEntered):
                VisitNextBuilding();
                break;
            case nameof(EventID.QuestActivated):
                if (!TryToGetItem()) TalkAtOutpost();
                break;
            case nameof(EventID.CharactersMatchRarity):
                Hire();
                break;
            case nameof(EventID.PlayerHasItem) when cause.Type == (int)ConditionTypeEnum.Less:
                if (cause.EntityID == Vest) ImproveHeroes();
                else OpenChests();
                break;
            case nameof(EventID.PlayerHasItem):
                Obtain(cause.EntityID);
                break;
            case string other:
                throw new NotSupportedException($"The simulated player cannot trigger {other}");
        }
    }

    private void Hunt()
    {
        if (Game.Place is not IMapState) DriveOut(MapActions.Plains);
        else if (Game.Map.CurrentLocation.Monsters is [var monster, ..]) DriveTo(monster.Position);
        else DriveHome();
    }

    private void DriveOut(string locationKey)
    {
        PrepareForBattles();
        StartTrip(locationKey);
    }

    private void DriveHome() => DriveTo(Game.Map.CurrentLocation.DrawParams.RecallChipPosition);

    private void Reach(string chip)
    {
        if (FindChip(chip) is { } cell)
        {
            Int2 shown = Game.Map.CurrentLocation.FindGoal((int)task.Quest.LocalID);
            Require(shown == cell, $"The arrow of {task} leads to {shown} instead of {chip} at {cell}");
            DriveTo(cell);
        }
        else if (Game.Place is IMapState)
        {
            DriveHome();
        }
        else if (!TryToGetItem())
        {
            IEnumerable<Spawn> spawns = Record.Quests.Find((int)task.Quest.LocalID)!.Info.Spawn ?? Enumerable.Empty<Spawn>();
            DriveOut(spawns.Single(spawn => spawn.EntityID == chip).LocationID);
        }
    }

    /// <summary>Visits a building that the player has not seen yet, or else takes care of the heroes.</summary>
    private void VisitNextBuilding()
    {
        (IBuildingViewModel Door, Action Visit)[] places =
        [
            (Game.Get<IWarehouseBuildingViewModel>(), OpenChests),
            (Game.Get<IManorBuildingViewModel>(), AddWorkers),
            (Game.Get<IMarketBuildingViewModel>(), GoShopping),
        ];
        Action visit = Array.Find(places, place => !place.Door.IsLocked.Value && seen.Add(place.Door.Type)).Visit ?? ImproveHeroes;
        visit();
    }

    private void TalkAtOutpost() => Visit<IAvanpostBuildingViewModel>(() =>
    {
        Press("avanpost_entry_label_npc");
        string[] people = [.. Game.Get<IWindowNpcViewModel>().Npcs.Where(person => person.Show.Value).Select(person => person.Name)];
        Require(people.Distinct().Count() == people.Length, $"A character appears twice: {string.Join(", ", people)}");
        Press(Game.Get<INpcWindowModel>().Npcs.Single(npc => npc.Quests.Any(quest => quest.Id == task.Quest.LocalID)).Name);
    });
}
