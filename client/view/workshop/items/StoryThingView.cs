using Brassfold.Cinderlot.ViewModel.Workshop;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Celebrates a thing that the story has asked for. A press hurries the fire, and then takes the thing.</summary>
public sealed class StoryThingView : BaseBindableBehaviour
{
    private ItemCraftAnimationView wheel = null!;
    private TextLabel nameText = null!;
    private TextLabel descriptionText = null!;
    private ButtonInfo takeButton = null!;

    /// <param name="thing">What has been made.</param>
    /// <param name="rarity">Its colour.</param>
    /// <param name="take">Follows the last press.</param>
    public void Show(IProduct thing, RarityEnum rarity, Action take)
    {
        Unbind();
        Owner.SetActive(true);
        BindText(nameText, thing.NameKey);
        BindText(descriptionText, thing.CategoryKey + "_desc");
        BindButton(takeButton, "general_skip", wheel.ForceAnimation);
        wheel.OnRest += Offer;
        OnUnbind(() => wheel.OnRest -= Offer);
        wheel.ShowAnimation(thing.IconSpritePath, rarity);
        wheel.Approve();

        void Offer() => BindButton(takeButton, "general_take", take);
    }

    public void Hide()
    {
        Unbind();
        Owner.SetActive(false);
    }
}
