using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Model.Developer;

public interface IBattleToolModel : IToolModel
{
    /// <summary>The squads of all locations, without those of the story. Each squad is listed only once.</summary>
    IReadOnlyList<TSquad> Squads { get; }

    /// <summary>Whether the car is standing on the map and no window is open. Only then can this panel start a fight.</summary>
    IReadOnlyModelItem<bool> CanFight { get; }

    void Send(string squad, ThreatLevelEnum threatLevel);
}

/// <summary>Starts a fight against a selected squad at the car's position.</summary>
public sealed class BattleToolModel : ToolModel, IBattleToolModel
{
    private readonly IClient client;
    private readonly IMapModel map;
    private readonly ModelItem<bool> canFight;

    public BattleToolModel(ToolBox box, IClient client, IMapModel map, INestedStateMachine windows) : base(box)
    {
        this.client = client;
        this.map = map;
        canFight = new(windows.CurrentState is IStayOnMapState);
        windows.OnStateChanged += (_, window, _) => canFight.Set(window.IsAssignableTo(typeof(IStayOnMapState)));
    }

    public IReadOnlyList<TSquad> Squads { get; private set; } = [];

    public IReadOnlyModelItem<bool> CanFight => canFight;

    public void Send(string squad, ThreatLevelEnum threatLevel)
    {
        if (!canFight.Value) return;

        client.Session.ForceBattle(squad, threatLevel);
        map.StartFight();
    }

    protected override void OnOpened() =>
        Await(client.Session.GetSquadsAsync(), squads => Squads = [.. squads.DistinctBy(squad => squad.Key)]);
}
