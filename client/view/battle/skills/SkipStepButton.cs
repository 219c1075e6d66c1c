using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The button that skips a hero's turn.</summary>
public sealed class SkipStepButton : BaseBindableBehaviour
{
    private AdvancedButton button = null!;
    private Image highlighting = null!;

    public void Init(IFighterModel hero, ISkillsPanelViewModel panel)
    {
        Unbind();
        highlighting.Enabled = false;
        button.Setup(Skip, SoundManager);
        Bind(hero.IsAutoControl, isAutomatic => button.Interactable = !isAutomatic);
        Bind(panel.ActiveSkill, skill =>
        {
            if (skill is not null) highlighting.Enabled = false;
        });

        void Skip()
        {
            // Do not skip the turn if the player has held the button, because this only shows its tooltip.
            if (Get<Tooltip>() is { WasOpenedByPress: true } || hero.IsAutoControl.Value || !panel.PanelInteractable) return;

            highlighting.Enabled = true;
            panel.ClickOnSkipStepView();
        }
    }
}
