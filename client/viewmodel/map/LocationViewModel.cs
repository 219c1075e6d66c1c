using System.Numerics;
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.Map;

/// <summary>
/// View-model of the current location. The same object represents all locations, so that views can follow <see cref="OnEnter"/> and
/// <see cref="OnLeave"/>.
/// </summary>
public sealed partial class LocationViewModel : BaseBindable, ILocationViewModelInternal
{
    private static readonly uint[] TutorialSpawners = [673, IDResolver.GetUID(questID: 2971, nodeID: 5)];

    private readonly ModelItemList<ChipViewModel> monsters = [];
    private readonly ModelItemList<ChipViewModel> quests = [];
    private readonly ModelItem<Int2> tutorialArrow = new(default);
    private readonly ModelItem<IReadOnlyList<Int2>?> pathDrawer = new(null);
    private readonly ModelItem<IReadOnlyList<Int2>?> fullPath = new(null);
    private readonly ModelItemWithoutCheck<Int2> startPlayerPosition = new(default);
    private readonly ModelItemWithoutCheck<Int2> carPositionInMatrix = new(default);
    private ILocationModel? location;

    public LocationViewModel()
    {
        quests.BindToAddItem(chip => PointArrow(chip, chip.Position));
        quests.BindToRemoveItem(chip => PointArrow(chip, default));
    }

    public event Action? OnEnter;
    public event Action? OnLeave;
    public event Action<Int2>? OnPlayerPositionChanged;

    public bool Exists => location is not null;
    public string Key => Location.Key;
    public int MovementCost => Location.MovementCost;
    public DrawMapParams DrawParams => Location.DrawParams;
    public IReadOnlyList<Int2>? PathAfterBattle => Location.PathAfterBattle;
    public IReadOnlyModelItemList<IChipViewModel> Monsters => monsters;
    public IReadOnlyModelItemList<IChipViewModel> Quests => quests;
    public IReadOnlyModelItem<Int2> TutorialArrow => tutorialArrow;
    public IReadOnlyModelItem<IReadOnlyList<Int2>?> PathDrawer => pathDrawer;
    public IReadOnlyModelItem<IReadOnlyList<Int2>?> FullPath => fullPath;
    public IReadOnlyModelItem<Int2> StartPlayerPosition => startPlayerPosition;
    public IReadOnlyModelItem<Quaternion> StartPlayerRotation => Location.StartPlayerRotation;
    public IReadOnlyModelItem<Int2> CarPositionInMatrix => carPositionInMatrix;

    private ILocationModel Location => location ?? throw new InvalidOperationException("Location does not exist");

    public Int2 FindGoal(int? quest) =>
        quests.Where(chip => IDResolver.GetQuestID(chip.SpawnerID) == quest).OrderBy(chip => chip.SpawnerID).LastOrDefault()?.Position
        ?? DrawParams.RecallChipPosition;

    public string GetKeyWithoutIndex() => TrailingIndex().Replace(Key, "");

    public void Set(ILocationModel location)
    {
        if (location == this.location) return;

        Leave();
        this.location = location;
        Mirror(location.MonsterChipDatas, monsters, "Monster");
        Mirror(location.QuestChipDatas, quests, "Quest");
        Bind(location.PathDrawer, pathDrawer.Set);
        Bind(location.FullPath, fullPath.Set);
        Bind(location.StartPlayerPosition, startPlayerPosition.Set);
        Bind(location.CarPositionInMatrix, carPositionInMatrix.Set);
        location.TeleportPlayerTo += ReportTeleport;
        OnUnbind(() => location.TeleportPlayerTo -= ReportTeleport);
        OnEnter?.Invoke();
    }

    public void Leave()
    {
        if (location is null) return;

        Unbind();
        foreach (Action handler in Delegate.EnumerateInvocationList(OnLeave))
        {
            try
            {
                handler();
            }
            catch (Exception failure)
            {
                Log.Error($"LocationViewModel.Leave: {handler.Target}|{handler.Method.Name}. message: {failure}");
            }
        }

        location = null;
    }

    [GeneratedRegex(@"_\d+$")]
    private static partial Regex TrailingIndex();

    private void Mirror(IReadOnlyModelItemList<IChipData> source, ModelItemList<ChipViewModel> chips, string kind)
    {
        BindToAddItem(source, data =>
        {
            // Do not add a second marker to a cell, because only one can be visible.
            bool isTaken = quests.Concat(monsters).Any(chip => chip.Position == data.Position);
            if (isTaken) Log.Warning($"{kind} chip allready exists at {data.Position}");
            else chips.Add(new ChipViewModel(data));
        });
        BindToRemoveItem(source, data =>
        {
            if (chips.FirstOrDefault(chip => chip.Shows(data)) is { } shown)
            {
                chips.Remove(shown);
                ShowNextAt(data.Position);
            }
            else
            {
                Log.Warning($"{kind} chip not found at {data.Position}");
            }
        });
        OnUnbind(chips.ClearCollection);
    }

    /// <summary>
    /// Shows the object that was hidden below a removed object on the same cell. Otherwise, an invisible monster could attack.
    /// </summary>
    private void ShowNextAt(Int2 cell)
    {
        if (Location.QuestChipDatas.FirstOrDefault(chip => chip.Position == cell) is { } quest) quests.Add(new ChipViewModel(quest));
        else if (Location.MonsterChipDatas.FirstOrDefault(chip => chip.Position == cell) is { } monster)
            monsters.Add(new ChipViewModel(monster));
    }

    private void PointArrow(ChipViewModel chip, Int2 cell)
    {
        if (TutorialSpawners.Contains(chip.SpawnerID)) tutorialArrow.Set(cell);
    }

    private void ReportTeleport(Int2 cell) => OnPlayerPositionChanged?.Invoke(cell);
}
