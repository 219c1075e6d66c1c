using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.View.Quests.QuestDialogue;

/// <summary>
/// An option in a dialogue, with its requirements. If the player does not meet them, the option is grey, and a click only shows a message.
/// </summary>
public sealed class OptionView : BaseBindableBehaviour
{
    private static readonly Color Unavailable = Color.Parse("#807D73");

    private AdvancedButton button = null!;
    private Image icon = null!;
    private TextLabel text = null!;
    private SceneObject itemsPanel = null!;
    private CellContentView cellContentView = null!;
    private CommonNewNotificationView notification = null!;

    [SetByCode]
    public bool IsAvailable { get; private set; }

    public void Initialize(IReadonlyDialogueOptionViewModel option, Action<int> onClick)
    {
        IsAvailable = option.IsAvailable;
        button.Setup(() => onClick(option.ID), SoundManager);
        notification.Initialize(option.Notification);
        if (!option.IsAvailable)
        {
            text.Color = Unavailable;
            icon.Alpha = 0.35f;
        }

        foreach (IPriceUnitViewModel unit in option.Conditions.SelectMany(condition => condition.Requirements?.PriceUnits.ToArray() ?? []))
        {
            itemsPanel.SetActive(true);
            cellContentView.Show(unit);
        }

        // Set the text immediately, because the list needs the height of the option in the frame in which the list scrolls.
        BindWithoutArgument(
            Localization.Language, () =>
                text.Text = Localization.GetText(option.OptionsKey) + string.Concat(option.Conditions.Select(Describe)));
    }

    private string Describe(IReadonlyDialogueOptionCondition condition)
    {
        if (condition.ID == EventID.MercenaryStatReq.LocalID) return FormatRequirement(condition.Values[0].ToLowerInvariant(), " ");
        if (condition.ID == EventID.SquadPowerCheck.LocalID) return FormatRequirement("power", "", "squad_power");
        if (condition.ID != EventID.PlayerHasItem.LocalID) OwnLog.Error($"Unknown event id - {condition.ID} for option view");
        return "";

        string FormatRequirement(string symbol, string gap, string? word = null)
        {
            Color color = condition.IsAvailable ? UIColors.Green : UIColors.Red;
            string name = Localization.GetText($"effectform_{word ?? symbol}");
            return $" {Helper.GetTextSprite(symbol, color)}{gap}{name}: {condition.Values[1]}".Color(color);
        }
    }
}
