using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the skills of the active hero and a button that skips the turn.</summary>
public sealed class SkillsPanelView : BaseBindableBehaviour
{
    private readonly List<SkillView> skillViewInstances = [];

    private SkillView skillViewTemplate = null!;
    private SkipStepButton skipStepButton = null!;
    private SceneObject contentPanel = null!;
    private ISkillsPanelViewModel viewModel = null!;

    /// <summary>The buttons of the skills, from left to right.</summary>
    public IReadOnlyList<SkillView> SkillViewInstances => skillViewInstances;

    /// <summary>Whether each skill shows its name below its icon. The tutorial uses this for new players.</summary>
    public bool ShowsNames
    {
        get;
        set
        {
            field = value;
            foreach (SkillView skill in skillViewInstances) skill.IsNamed = value;
        }
    }

    public string CharacterName => viewModel.CurrentActiveFightHero.Value?.CreatureModel.Key ?? "";

    [Inject]
    public void Initialize(ISkillsPanelViewModel viewModel)
    {
        this.viewModel = viewModel;
        Bind(viewModel.PanelVisibility, contentPanel.SetActive);
        Bind(viewModel.SkillsViewModels, OnSkillsChanged);
        Bind(viewModel.CurrentActiveFightHero, hero =>
        {
            if (hero is not null) skipStepButton.Init(hero, viewModel);
        });
    }

    private void OnSkillsChanged(IReadOnlyList<ISkillViewModel> skills)
    {
        skillViewInstances.DestroyAll();
        foreach (ISkillViewModel skill in skills)
        {
            SkillView button = skillViewTemplate.Clone();
            button.Setup(skill);
            button.IsNamed = ShowsNames;
            skillViewInstances.Add(button);
        }

        skipStepButton.Transform.MoveLast();
    }
}
