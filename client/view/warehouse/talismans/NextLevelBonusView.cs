using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using static Brassfold.Cinderlot.ViewModel.UITextHelper;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Shows a bonus that a talisman gets at a higher level: a stat, a perk or an unknown bonus.</summary>
public sealed class NextLevelBonusView : CustomBehaviour
{
    private TextLabel iconText = null!;
    private TextLabel nameText = null!;
    private TextLabel valueText = null!;

    public void Show(ShowingBonus bonus)
    {
        IStatInterval? range = bonus.Hiden || bonus.Perk is { Length: > 0 } ? null : bonus.StatIntervalBonus;
        iconText.Text = range is null ? "" : Helper.GetTextWeaponSprite(range.Type);
        nameText.Text =
            range is not null ? Helper.GetStatName(range.Type, Localization) + ":"
            : Localization.GetText(bonus.Hiden ? "warehouse_talisman_upgrade_unkown_bonus" : bonus.Perk!);
        valueText.Text = range is null ? "" : StatValueFormatter.Format(range.Min.Value, range.Max.Value, range.Group);
    }
}
