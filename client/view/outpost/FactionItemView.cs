using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.View.Avanpost;

/// <summary>Shows a faction and its relationship with the player. Hidden until the faction has offered a mission.</summary>
public sealed class FactionItemView : BaseBindableBehaviour
{
    private FactionClothView cloth = null!;
    private StandingView standing = null!;
    private Image? frame = null;

    public void Initialize(IFactionInfo faction)
    {
        cloth.Show(faction.Key);
        standing.Fill = Helper.GetSprite($"outpost/progress/{faction.Key}");
        frame?.Color = Helper.GetFactionClothColor(faction.Key);
        standing.Initialize(faction.FactionLevel, $"{faction.Key}_name", "jobsboard_faction_relationship_level");
        Bind(faction.IsAvailable, Owner.SetActive, cached: false);
    }
}
