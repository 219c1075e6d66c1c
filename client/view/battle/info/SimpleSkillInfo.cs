/*
 * Connects an injected view model to a name label and two effect panels: the label is bound to a
 * localization key, and each panel's Init is the callback that receives its effect.
 */
using Brassfold.Cinderlot.ViewModel.SkillInfo;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Describes a skill in the window about a creature.</summary>
public sealed class SimpleSkillInfo : BaseBindableBehaviour
{
    private TextLabel skillName = null!;
    private SimpleSkillEffectInfoView firstSkillInfoStatsPanel = null!;
    private SimpleSkillEffectInfoView secondSkillInfoStatsPanel = null!;

    [Inject]
    public void Initialize(ISkillInfoViewModel viewModel)
    {
        BindText(skillName, viewModel.SkillNameKey);
        Bind(viewModel.MainEffectInfo, firstSkillInfoStatsPanel.Init);
        Bind(viewModel.SecondEffectInfo, secondSkillInfoStatsPanel.Init);
    }
}
