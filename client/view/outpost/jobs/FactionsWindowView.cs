using Brassfold.Cinderlot.ViewModel.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>Shows the player's fame and the relationship with each faction that has offered a mission.</summary>
public sealed class FactionsWindowView : DefaultAnimatedView
{
    private TextLabel headerLabel = null!;
    private StandingView fame = null!;
    private FactionItemView bigFaction = null!;
    private FactionItemView smallFaction = null!;
    private ButtonInfo closeButton = null!;

    private IFactionsWindowViewModel standings = null!;

    protected override bool AnimateWithScale => false;

    [Inject]
    public void Initialize(IFactionsWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        standings = viewModel;
        BindText(headerLabel, "jobsboard_faction_list");
        BindButton(closeButton, "back", viewModel.BackButtonPressed);
        fame.Initialize(viewModel.FameLevel, "jobsboard_faction_fame_label", "jobsboard_faction_fame_level");
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        BindViews(
            standings.Factions, faction => (faction.IsBigFaction ? bigFaction : smallFaction).Clone(item => item.Initialize(faction)));
    }
}
