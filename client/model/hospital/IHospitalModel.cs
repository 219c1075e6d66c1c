using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Hospital;

/// <summary>Provides the heroes in the hospital and the prices for healing them, and heals them for gems or a video.</summary>
public interface IHospitalModel : INewNotificationEntitiesHolder
{
    IReadOnlyModelItemList<IHospitalHero> Heroes { get; }
    IReadOnlyModelItem<IPrice?> SelectedHeroHealPrice { get; }
    IReadOnlyModelItem<IPrice?> HealAllPrice { get; }

    /// <summary>False while the client waits for the server to heal heroes in exchange for gems or a video.</summary>
    IReadOnlyModelItem<bool> CanInteract { get; }

    IReadOnlyModelItem<bool> AdsAvailable { get; }

    IPrice GetHeroHealPrice(ulong id);
    bool IsCanHealForAds(IHospitalHero info);

    /// <summary>Asks the player whether to pay for this hero. If he accepts, <see cref="HealHeroForHardComfirm"/> pays.</summary>
    void HealHero(IHero hero, IPrice price);

    /// <summary>
    /// Offers to heal this hero in exchange for a video or gems. If the player chooses the video, <see cref="ShowAdsVideo"/> plays it.
    /// </summary>
    void HealHeroForAds(IHero hero);

    /// <summary>Asks the player whether to pay for all heroes. If he accepts, <see cref="HealAllComfirm"/> pays.</summary>
    void HealAll();

    void HealHeroForHardComfirm();
    void ShowAdsVideo();
    void HealAllComfirm();
}

/// <summary>The methods of the hospital that the client session calls.</summary>
public interface IHospitalModelInternal : IHospitalModel
{
    void SetStartData(IEnumerable<HospitalHero> heroes, float reviveCostLogBase, float reviveAdTreshold, float baseReviveCost);
    void UpdateHeroes(IEnumerable<HospitalHero> heroes);
    void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown);
    void CompleteHealing(ulong id);
    void HealAllCompleted();
}
