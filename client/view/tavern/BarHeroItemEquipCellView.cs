using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// One slot of a hero in the hall's list: what he wears there, a plus if the warehouse has something for it, or else the outline of such
/// a thing.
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

    /// <param name="belongsHere">The outline of what the slot is for.</param>
    public void SetEmpty(Sprite? belongsHere)
    {
        Clear();
        placeholder.Enabled = true;
        placeholder.Sprite = belongsHere;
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
