using Brassfold.Cinderlot.ViewModel.Battle;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The name plate of a hero. A click on it switches automatic fighting on or off.</summary>
public sealed class AutoBattleView : FightCreatureViewComponent
{
    private const float RoomForMark = 46;

    private Toggle autoBattleToggle = null!;
    private Image plate = null!;
    private Image mark = null!;
    private SceneObject confusionFlag = null!;
    private TextLabel nameText = null!;
    private IFightCreatureViewModel creature = null!;

    /// <summary>Whether the story has unlocked automatic fighting. Until then, the switch is only visible if it is on.</summary>
    private IReadOnlyModelItem<bool> IsUnlocked => Stage.Container.Resolve<ITutorialViewModel>().IsCanShowAutoSkillButton;

    public override void Setup(IFightCreatureViewModel creature, IBattleViewModel battle)
    {
        Unbind();
        this.creature = creature;

        // Save the setting only when the player clicks, not when a hero is confused. A confused hero also fights automatically, but only
        // until the confusion ends.
        autoBattleToggle.AddSingleAction(creature.SetAutoBattle);
        autoBattleToggle.Owner.GetOrAdd<AdvancedButton>().Setup(SoundManager);
        BindWithoutArgument(creature.IsAutoControll, Refresh, invokeOnStart: false);
        BindWithoutArgument(creature.IsConfused, Refresh, invokeOnStart: false);
        BindWithoutArgument(creature.Alive, Refresh, invokeOnStart: false);
        BindWithoutArgument(IsUnlocked, Refresh);
    }

    private void Refresh()
    {
        bool confused = creature.IsConfused.Value;
        bool isAutomatic = creature.IsAutoControll.Value && !confused;
        bool isOffered = IsUnlocked.Value || isAutomatic; // if it is on, the player can switch it off
        autoBattleToggle.SetSilently(creature.IsAutoControll.Value);
        autoBattleToggle.Enabled = autoBattleToggle.Get<Tooltip>()!.Enabled = isOffered;
        autoBattleToggle.Interactable = creature.IsAutoControllInteractable.Value && creature.Alive.Value;

        plate.Sprite = Helper.GetSprite(isAutomatic ? "battle/foot_alone" : "widgets/card_foot");
        mark.Color = Stage.Resources.Content.Styles.Color(isAutomatic ? "onGood" : "quiet 55%");
        nameText.Color = Stage.Resources.Content.Styles.Color(isAutomatic ? "onGood" : "bone");
        mark.Owner.SetActive(isOffered && !confused);
        nameText.Transform.Shift = new(isOffered || confused ? 0 : -RoomForMark / 2, 0);
        confusionFlag.SetActive(confused);
    }
}
