using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// Shows the crafting of an item for a quest. Its button skips the animation. When the animation has ended, the button takes the item.
/// </summary>
public sealed class QuestItemView : BaseBindableBehaviour
{
    private ItemCraftAnimationView wheel = null!;
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private ButtonInfo takeButton = null!;

    /// <param name="item">The crafted item.</param>
    /// <param name="rarity">The rarity, which determines the colour and the speed of the animation.</param>
    /// <param name="take">Called when the player takes the item.</param>
    public void Show(IProduct item, RarityEnum rarity, Action take)
    {
        Unbind();
        Owner.SetActive(true);
        BindText(nameText, item.NameKey);
        BindText(descriptionText, item.CategoryKey + "_desc");
        BindButton(takeButton, "general_skip", wheel.ForceAnimation);
        wheel.OnRest += Offer;
        OnUnbind(() => wheel.OnRest -= Offer);
        wheel.ShowAnimation(item.IconSpritePath, rarity);
        wheel.Approve();

        void Offer() => BindButton(takeButton, "general_take", take);
    }

    public void Hide()
    {
        Unbind();
        Owner.SetActive(false);
    }
}
