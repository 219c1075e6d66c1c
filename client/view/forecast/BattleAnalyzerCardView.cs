/*
 * Fills one slot of the forecast and decides which of its layers are visible. Show stores whether
 * there is a creature and fills in its picture, name, rarity and health, while SetHidden stores
 * whether the slot is covered. Both then call ShowState, which combines the two flags, so they can
 * be called in any order and neither undoes the other.
 */
using Brassfold.Cinderlot.View.HeroCard;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.BattleAnalyzer;

/// <summary>Shows the forecast for one creature: the change of a hero's health, or the creature's death.</summary>
public sealed class BattleAnalyzerCardView : Behaviour
{
    private SceneObject filled = null!;
    private SceneObject characterEmpty = null!;
    private SceneObject questionMark = null!;
    private SceneObject deadMarker = null!;
    private SceneObject healthBar = null!;
    private Image characterImage = null!;
    private SimpleNameView nameView = null!;
    private HealthDeltaView healthView = null!;
    private RarityFrameView rarityFrameView = null!;
    private RarityLightView rarityLightView = null!;

    private bool isEmpty = true;
    private bool isHidden;

    /// <summary>Shows an empty slot if <paramref name="creature"/> is null.</summary>
    public void Show(IBattleAnalyzerCreatureViewModel? creature)
    {
        isEmpty = creature is null;
        ShowState();
        // The previous creature's content stays in the views, but ShowState has already
        // deactivated the filled layer.
        if (creature is null) return;

        // Null is assigned as well, because a card that showed a dead creature before would
        // otherwise stay grey.
        Material? light = creature.IsDead ? Stage.Resources.Load<Material>("material/grey") : null;
        characterImage.Sprite = Helper.GetHeroSprite(creature.AppearanceKey);
        characterImage.Material = rarityLightView.Get<Image>()!.Material = light;
        deadMarker.SetActive(creature.IsDead);
        nameView.Initialize(creature);
        rarityFrameView.Initialize(creature);
        rarityLightView.Initialize(creature);

        // Only a creature that also provides health data gets a health bar. The bar is switched in
        // both directions, since the card can be reused for another kind of creature.
        var hero = creature as IHealthDeltaViewModel;
        healthBar.SetActive(hero is not null);
        if (hero is not null) healthView.Initialize(hero);
    }

    /// <summary>Covers the creature with a question mark, or uncovers it again.</summary>
    public void SetHidden(bool value)
    {
        isHidden = value;
        ShowState();
    }

    private void ShowState()
    {
        // A covered slot uses the empty background too, so it looks the same with or without a
        // creature behind the question mark.
        filled.SetActive(!isEmpty && !isHidden);
        characterEmpty.SetActive(isEmpty || isHidden);
        questionMark.SetActive(isHidden);
    }
}
