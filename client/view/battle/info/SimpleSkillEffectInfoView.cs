using Brassfold.Cinderlot.ViewModel.SkillInfo;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Describes one effect of a skill without formulas: its values or a text, and the stat on which it depends.</summary>
public sealed class SimpleSkillEffectInfoView : CustomBehaviour
{
    private readonly List<RowInfo> rows = [];

    private TextLabel titleLabel = null!;
    private TextLabel descriptionLabel = null!;
    private TextLabel damageTypeLabel = null!;
    private RowInfo rowPrototype = null!;

    public void Init(ISkillEffectInfoViewModel? viewModel)
    {
        if (viewModel is null) return;

        Owner.SetActive(viewModel.IsVisibility);
        if (!viewModel.IsVisibility) return;

        titleLabel.Text = UITextHelper.WithoutTags(viewModel.EffectTitle);
        titleLabel.Color = EffectKinds.ColorOf(viewModel.EffectTypeEnum);
        rows.DestroyAll();
        foreach (ISkillEffectInfoRow info in viewModel.InfoRows)
        {
            RowInfo row = rowPrototype.Clone();
            row.Setup(info);
            rows.Add(row);
        }

        Write(descriptionLabel, viewModel.Description);
        Write(damageTypeLabel, StatLine(viewModel));
    }

    private static void Write(TextLabel label, string text)
    {
        label.Text = text;
        label.Transform.Parent!.Owner.SetActive(text != "");
    }

    private string StatLine(ISkillEffectInfoViewModel effect)
    {
        if (effect.SkillEffectAmount is not { Stat: not StatType.None and var stat }) return "";

        bool harms = effect.EffectTypeEnum is EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed or EffectTypeEnum.SerialStrike;
        string verb = Localization.GetText(harms ? "combat_skill_dmg_arg" : "combat_skill_bdamount_arg");
        return $"{verb} {stat.GetEffectForm(Localization).Color(Color.White)}";
    }
}
