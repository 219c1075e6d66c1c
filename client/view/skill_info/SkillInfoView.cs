using Brassfold.Cinderlot.ViewModel.SkillInfo;

namespace Brassfold.Cinderlot.View;

/// <summary>The window that explains a skill. On request, it also shows the formulas.</summary>
public sealed class SkillInfoView : DefaultAnimatedView
{
    private Image skillImage = null!;
    private TextLabel skillName = null!;
    private TextLabel literaryDescription = null!;
    private SkillEffectInfoView firstSkillInfoStatsPanel = null!;
    private SkillEffectInfoView secondSkillInfoStatsPanel = null!;
    private ButtonInfo infoButtonInfo = null!;
    private ButtonInfo backButtonInfo = null!;

    [Inject]
    public void Initialize(ISkillInfoViewModel viewModel)
    {
        base.Initialize(viewModel);
        infoButtonInfo.Setup(viewModel.MoreInfo, SoundManager);
        BindLocalized(ShowInfoButtonText, viewModel.FormulesIsOpened);
        BindButton(backButtonInfo, "close", viewModel.Leave);
        BindText(skillName, viewModel.SkillNameKey);
        BindText(literaryDescription, viewModel.SkillLiteraryDescriptionKey);
        Bind(viewModel.IconPath, path => skillImage.Sprite = string.IsNullOrEmpty(path) ? skillImage.Sprite : Helper.GetSprite(path));
        BindEffect(firstSkillInfoStatsPanel, viewModel.MainEffectInfo);
        BindEffect(secondSkillInfoStatsPanel, viewModel.SecondEffectInfo);

        void ShowInfoButtonText() =>
            infoButtonInfo.SetText(Localization.GetText(viewModel.FormulesIsOpened.Value ? "less_info" : "more_info"));

        void BindEffect(SkillEffectInfoView block, IReadOnlyModelItem<ISkillEffectInfoViewModel?> effect)
        {
            Bind(effect, info => block.Init(info ?? SkillEffectInfoViewModel.Hidden));
            Bind(viewModel.FormulesIsOpened, block.SetFormulasVisibility);
        }
    }
}
