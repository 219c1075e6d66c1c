/*
 * Pairs one patient with the price of healing him at once and with the flag that allows healing
 * for a video. Hero, timer and ad availability are passed through from the model, while the price
 * and the flag are copies that change only when UpdatePrice runs. The constructor calls it once,
 * and the owner must call it again as the timer runs down.
 */
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Hospital;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel.Hospital;

public interface IHospitalHeroViewModel
{
    IHero Hero { get; }
    ITimerModel Timer { get; }
    IPriceItemViewModel RevivePrice { get; }

    /// <summary>Whether the remaining time is short enough to heal the hero in exchange for watching a video.</summary>
    IReadOnlyModelItem<bool> IsCanHealForAds { get; }

    IReadOnlyModelItem<bool> AdsAvailable { get; }
}

/// <summary>View-model of a hero in the hospital, with the price for healing him immediately.</summary>
public sealed class HospitalHeroViewModel : BaseBindable, IHospitalHeroViewModel
{
    private readonly IHospitalHero patient;
    private readonly IHospitalModel hospital;
    private readonly PriceItemViewModel revivePrice;
    private readonly ModelItem<bool> isCanHealForAds = new(false);

    public HospitalHeroViewModel(IHospitalHero patient, IHospitalModel hospital, IPriceItemViewModelFactory prices)
    {
        this.patient = patient;
        this.hospital = hospital;
        revivePrice = Own(prices.GetPriceItemViewModel());
        // Reads patient, hospital and revivePrice, so it must come after they are set.
        UpdatePrice();
    }

    public IHero Hero => patient.Hero;
    public ITimerModel Timer => patient.Timer;
    public IPriceItemViewModel RevivePrice => revivePrice;
    public IReadOnlyModelItem<bool> IsCanHealForAds => isCanHealForAds;
    public IReadOnlyModelItem<bool> AdsAvailable => hospital.AdsAvailable;

    public void UpdatePrice()
    {
        IPrice price = hospital.GetHeroHealPrice(Hero.Id);
        // An equal price is skipped, so SetPrice runs only on a real change. The flag below is set
        // on every call, whether or not the price changed.
        if (!price.Equals(revivePrice.Price.Value)) revivePrice.SetPrice(price);
        isCanHealForAds.Set(hospital.IsCanHealForAds(patient));
    }
}
