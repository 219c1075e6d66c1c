using Brassfold.Cinderlot.ViewModel.SkillInfo;

namespace Brassfold.Cinderlot.View;

/// <summary>Describes one effect of a skill with its values and, if the player wants to see them, their formulas.</summary>
public sealed class SkillEffectInfoView : Behaviour
{
    private readonly List<RowInfo> rows = [];

    private TextLabel titleLabel = null!;
    private TextLabel descriptionLabel = null!;
    private RowInfo rowPrototype = null!;
    private bool showsFormulas;

    public void Init(ISkillEffectInfoViewModel viewModel)
    {
        Owner.SetActive(viewModel.IsVisibility);
        if (!viewModel.IsVisibility) return;

        titleLabel.Text = viewModel.EffectTitle;
        descriptionLabel.Text = viewModel.Description;
        descriptionLabel.Transform.Parent!.Owner.SetActive(viewModel.Description != "");

        rows.DestroyAll();
        foreach (ISkillEffectInfoRow info in viewModel.InfoRows)
        {
            RowInfo row = rowPrototype.Clone();
            row.Setup(info);
            FormulaOf(row).Setup(info.Formula);
            rows.Add(row);
        }

        SetFormulasVisibility(showsFormulas);
    }

    public void SetFormulasVisibility(bool visibility)
    {
        showsFormulas = visibility;
        foreach (RowInfo row in rows) FormulaOf(row).Owner.SetActive(visibility);
    }

    private static FormulaInfo FormulaOf(RowInfo row) => row.GetInChildren<FormulaInfo>(includeInactive: true)!;
}

public sealed class FormulaInfo : Behaviour
{
    private TextLabel formula = null!;

    public void Setup(string text) => formula.Text = text;
}
