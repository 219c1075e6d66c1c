using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// A slot of a hero in the tavern's list. It shows the equipped item, a plus sign if the warehouse contains a suitable item, or the outline
/// of such an item.
/// </summary>
public sealed class BarHeroItemEquipCellView : Behaviour
{
    private Image ground = null!;
    private Image icon = null!;
    private Image rarity = null!;
    private Image placeholder = null!;
    private SceneObject plus = null!;

    public void Set(IEquipmentItem equipmentItem) => Set(equipmentItem, equipmentItem.GraphicsKey);

    public void Set(ITalismanItem talismanItem) => Set(talismanItem, talismanItem.GraphicKey);

    public void SetPlus()
    {
        Clear();
        plus.SetActive(true);
    }

    /// <param name="slotImage">The outline of a suitable item.</param>
    public void SetEmpty(Sprite? slotImage)
    {
        Clear();
        placeholder.Enabled = true;
        placeholder.Sprite = slotImage;
    }

    private void Set(IItem item, string graphicsKey)
    {
        icon.Enabled = rarity.Enabled = true;
        placeholder.Enabled = false;
        plus.SetActive(false);
        icon.Sprite = Helper.GetInventoryItemTexturePath(graphicsKey is { Length: > 0 } ? graphicsKey : item.Key);
        ground.Sprite = Helper.GetRarityGlowSprite(item.Rarity);
        rarity.Sprite = Helper.GetRarityFrameSprite(item.Rarity);
    }

    private void Clear()
    {
        icon.Enabled = rarity.Enabled = placeholder.Enabled = false;
        plus.SetActive(false);
        ground.Sprite = Helper.GetSprite("kit/cell_empty");
    }
}
