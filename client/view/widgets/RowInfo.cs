using Brassfold.Cinderlot.ViewModel.SkillInfo;

namespace Brassfold.Cinderlot.View;

/// <summary>A row in the description of a skill, with a label and a value.</summary>
public sealed class RowInfo : Behaviour
{
    private TextLabel label = null!;
    private TextLabel valueWithEllapsis = null!;
    private TextLabel valueWithOverflow = null!;

    [SetByCode]
    public ISkillEffectInfoRow? SkillEffectInfoRow { get; private set; }

    public void Setup(ISkillEffectInfoRow row)
    {
        SkillEffectInfoRow = row;
        label.Text = row.Label;
        valueWithEllapsis.Text = valueWithOverflow.Text = row.Value;
        valueWithEllapsis.Owner.SetActive(row.IsEllapsisValue);
        valueWithOverflow.Owner.SetActive(!row.IsEllapsisValue);
    }
}
