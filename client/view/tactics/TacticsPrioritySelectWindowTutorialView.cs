using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>The tutorial in which the player adds a role to the targets of a rule and removes one.</summary>
public sealed class TacticsPrioritySelectWindowTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(TacticsWindowPrioritySelectTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        TacticsPrioritySelectWindowView window = Get<TacticsPrioritySelectWindowView>()!;
        AddStage(tutorial.TargetPriorityChange1, 0.2f, Next, () => [Fader(window.PopupRectTransform)]);
        AddStage(tutorial.TargetPriorityChangeInactive, 0.2f, () => PointAt(window.InactiveRoles, tutorial.AddRole));
        AddStage(tutorial.TargetPriorityChangeActive, 0.2f, () => PointAt(window.ActiveRoles, tutorial.RemoveRole));

        // If the player has just added or removed a role, point at it, so that the player moves it back. Otherwise, point at the first one.
        IEnumerable<AreaView>? PointAt(IReadOnlyList<GoalRoleView> roles, Action<CharacterRoleEnum> move) =>
            (roles.FirstOrDefault(entry => entry.Role == tutorial.UsedRole) ?? roles.FirstOrDefault()) is { } entry
                ? [Fader(window.PopupRectTransform), Finger(entry, (() => move(entry.Role)) + Next)]
                : null;
    }
}
