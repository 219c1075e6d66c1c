using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Hospital;

/// <summary>The hospital as its screen reads and commands it.</summary>
public interface IHospitalModel : INewNotificationEntitiesHolder
{
    IReadOnlyModelItemList<IHospitalHero> Heroes { get; }
    IReadOnlyModelItem<IPrice?> SelectedHeroHealPrice { get; }
    IReadOnlyModelItem<IPrice?> HealAllPrice { get; }

    /// <summary>False while a healing for money or for a video waits for its answer.</summary>
    IReadOnlyModelItem<bool> CanInteract { get; }

    IReadOnlyModelItem<bool> AdsAvailable { get; }

    IPrice GetHeroHealPrice(ulong id);
    bool IsCanHealForAds(IHospitalHero info);

    /// <summary>Asks whether to pay for this hero; <see cref="HealHeroForHardComfirm"/> then pays.</summary>
    void HealHero(IHero hero, IPrice price);

    /// <summary>Offers a video for this hero; <see cref="ShowAdsVideo"/> then plays it.</summary>
    void HealHeroForAds(IHero hero);

    /// <summary>Asks whether to pay for everybody; <see cref="HealAllComfirm"/> then pays.</summary>
    void HealAll();

    void HealHeroForHardComfirm();
    void ShowAdsVideo();
    void HealAllComfirm();
}

/// <summary>The hospital as the client session writes it.</summary>
public interface IHospitalModelInternal : IHospitalModel
{
    void SetStartData(IEnumerable<HospitalHero> heroes, float reviveCostLogBase, float reviveAdTreshold, float baseReviveCost);
    void UpdateHeroes(IEnumerable<HospitalHero> heroes);
    void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown);
    void CompleteHealing(ulong id);
    void HealAllCompleted();
}
