using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Lets a hero's turn pass.</summary>
public sealed class SkipStepButton : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private Image highlighting = null!;

    public void Init(IFighterModel hero, ISkillsPanelViewModel panel)
    {
        Unbind();
        highlighting.Enabled = false;
        button.Setup(Skip, SoundManager);
        Bind(hero.IsAutoControl, isAlone => button.Interactable = !isAlone);
        Bind(panel.ActiveSkill, skill =>
        {
            if (skill is not null) highlighting.Enabled = false;
        });

        void Skip()
        {
            // Held, it only says what it does, as the skills beside it do.
            if (Get<Tooltip>() is { WasAsked: true } || hero.IsAutoControl.Value || !panel.PanelInteractable) return;

            highlighting.Enabled = true;
            panel.ClickOnSkipStepView();
        }
    }
}
