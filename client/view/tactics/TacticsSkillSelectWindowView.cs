using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>The window in which the player selects the skill of a rule.</summary>
public sealed class TacticsSkillSelectWindowView : DefaultAnimatedView
{
    private TextLabel titleText = null!;
    private SkillInfoOnBarHero[] skills = [];
    private ITacticsWindowSkillSelectViewModel viewModel = null!;

    [Inject]
    public void Initialize(ITacticsWindowSkillSelectViewModel viewModel)
    {
        this.viewModel = viewModel;
        base.Initialize(viewModel);
        BindText(titleText, "bar_charinfo_tactics_skillset_label_main");
    }

    protected override void OnWindowOpenStart()
    {
        base.OnWindowOpenStart();
        IReadOnlyList<Skill> known = viewModel.CurrentHero.Value?.Skills.Value ?? [];
        SkillInfoOnBarHero.Show(skills, known, index =>
        {
            viewModel.SelectSkill(known[index].Key);
            viewModel.Close();
        });
    }
}
