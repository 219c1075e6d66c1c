using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>
/// The window in which the player selects the roles that a rule targets. It has a row of selected roles and a row of other roles. A click
/// on a role moves it to the end of the opposite row.
/// </summary>
public sealed class TacticsPrioritySelectWindowView : DefaultAnimatedView
{
    private readonly List<GoalRoleView> activeRoles = [];
    private readonly List<GoalRoleView> inactiveRoles = [];

    private TextLabel titleText = null!;
    private RectTransform popupRectTransform = null!;
    private GoalRoleView activeRoleTemplate = null!;
    private GoalRoleView inactiveRoleTemplate = null!;
    private ButtonInfo closeButtonInfo = null!;
    private ITacticsWindowPrioritySelectViewModel viewModel = null!;

    [SetByCode]
    private ITacticNodeViewModel? node;

    /// <summary>The selected roles, in the order of their numbers.</summary>
    public IReadOnlyList<GoalRoleView> ActiveRoles => activeRoles;

    public IReadOnlyList<GoalRoleView> InactiveRoles => inactiveRoles;

    public RectTransform PopupRectTransform => popupRectTransform;

    [Inject]
    public void Initialize(ITacticsWindowPrioritySelectViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, "bar_charinfo_tactics_priorityset_label_main");
        BindButton(closeButtonInfo, "close", viewModel.Close);
        Bind(viewModel.CurrentNode, Follow);
        OnUnbind(() => node?.GoalPriorities.UnbindOnCollectionChange(ShowRoles));
    }

    private void Follow(ITacticNodeViewModel? current)
    {
        node?.GoalPriorities.UnbindOnCollectionChange(ShowRoles);
        node = current;
        inactiveRoles.DestroyAll();
        node?.GoalPriorities.BindOnCollectionChange(ShowRoles);
        ShowRoles(node?.GoalPriorities ?? (IReadOnlyList<CharacterRoleEnum>)[]);
    }

    private void ShowRoles(IReadOnlyList<CharacterRoleEnum> goals)
    {
        CharacterRoleEnum[] others = [.. Enum.GetValues<CharacterRoleEnum>().Where(role => role > CharacterRoleEnum.Any).Except(goals)];
        CharacterRoleEnum[] remaining = [.. inactiveRoles.Select(entry => entry.Role).Intersect(others)];
        Fill(activeRoles, activeRoleTemplate, goals, viewModel.RemoveRole);
        Fill(inactiveRoles, inactiveRoleTemplate, [.. remaining, .. others.Except(remaining)], viewModel.AddRole);
    }

    private static void Fill(
        List<GoalRoleView> entries, GoalRoleView template, IReadOnlyList<CharacterRoleEnum> roles, Action<CharacterRoleEnum> onPress)
    {
        entries.DestroyAll();
        entries.AddRange(roles.Select((role, index) => template.Clone(entry => entry.Initialize(role, index + 1, onPress))));
    }
}

/// <summary>A role in the list of selected roles or in the list of other roles. A selected role also shows its position.</summary>
public sealed class GoalRoleView : Behaviour
{
    private Image icon = null!;
    private TextLabel? priorityLabel = null;
    private AdvancedButton button = null!;

    public CharacterRoleEnum Role { get; private set; }

    public void Initialize(CharacterRoleEnum role, int priority, Action<CharacterRoleEnum> onPress)
    {
        Role = role;
        icon.Sprite = Helper.GetSprite($"text/{role.LowerName()}");
        priorityLabel?.Text = $"{priority}";
        button.Setup(() => onPress(role), Stage.Container.Resolve<ISoundManagerReceiver>());
    }
}
