using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>The tutorial in which the player adds a role to the preferred targets and removes it again.</summary>
public sealed class TacticsPrioritySelectWindowTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(TacticsWindowPrioritySelectTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        TacticsPrioritySelectWindowView window = Get<TacticsPrioritySelectWindowView>()!;
        Teach(lesson.TargetPriorityChange1, 0.2f, Next, () => [Fader(window.PopupRectTransform)]);
        Teach(lesson.TargetPriorityChangeInactive, 0.2f, () => PointAt(window.InactiveRoles, lesson.AddRole));
        Teach(lesson.TargetPriorityChangeActive, 0.2f, () => PointAt(window.ActiveRoles, lesson.RemoveRole));

        // Point at the role that the player has just added, so that the player removes it again.
        IEnumerable<AreaView>? PointAt(IReadOnlyList<GoalRoleView> roles, Action<CharacterRoleEnum> move) =>
            (roles.FirstOrDefault(entry => entry.Role == lesson.UsedRole) ?? roles.FirstOrDefault()) is { } entry
                ? [Fader(window.PopupRectTransform), Finger(entry, (() => move(entry.Role)) + Next)]
                : null;
    }
}
