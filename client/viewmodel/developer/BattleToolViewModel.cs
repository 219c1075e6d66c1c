using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.ViewModel.Developer;

public interface IBattleToolViewModel : IToolViewModel
{
    IToolPick Squad { get; }
    IReadOnlyModelItem<bool> CanSend { get; }

    void Send();
}

/// <summary>View-model of the developer panel that starts a battle against a squad.</summary>
public sealed class BattleToolViewModel : ToolViewModel, IBattleToolViewModel
{
    private readonly IBattleToolModel model;
    private readonly ToolPick<TSquad> squad = new(squad => squad.Key, squad => $"Squad key: {squad.Key}");
    private readonly ModelItem<bool> canSend = new(false);

    public BattleToolViewModel(IBattleToolModel model) : base(model, "Fights", "Receiving squad data...")
    {
        this.model = model;
        squad.OnChosen += Update;
        Bind(model.CanFight, _ => Update());
    }

    public IToolPick Squad => squad;

    public IReadOnlyModelItem<bool> CanSend => canSend;

    public void Send() => model.Send(squad.Value!.Key, squad.Value.ThreatLevel);

    protected override void OnReady()
    {
        SetStatus("Select squad...");
        string? selected = squad.Chosen.Value;
        squad.Offer(model.Squads);
        squad.Choose(selected);
    }

    private void Update() => canSend.Set(squad.Value is not null && model.CanFight.Value);
}
