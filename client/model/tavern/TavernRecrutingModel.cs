/*
 * Keeps the prices and panel flags for recruiting in the tavern and sends the requests for new
 * recruits, paid for in soft or hard currency, with a contract or with a video. SetPricesData must
 * run before a currency request, because both prices start as null, and SetContractItemId before a
 * contract request. A currency request raises RefreshRequested, spends the price and calls the
 * session; ProcessResultOfTheForcedGenerationOfMercenaries later stores the follow-up price. A
 * contract request raises isUsingContract, which ContractUsed lowers again. The methods that open
 * or close windows only send an event to the nested state machine.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Tavern;

public interface ITavernRecrutingModel : IConfirmAds
{
    /// <summary>Raised when the player requests new recruits, regardless of how he pays for them.</summary>
    event Action RefreshRequested;

    IReadOnlyModelItem<bool> ChansePanelVisibility { get; }
    IReadOnlyModelItem<bool> RefreshButtonsPanelVisibility { get; }
    IReadOnlyModelItem<bool> AdsAvailable { get; }
    IReadOnlyModelItem<IPrice?> UpdateForSoftCurrencyPrice { get; }
    IReadOnlyModelItem<IPrice?> UpdateForHardCurrencyPrice { get; }

    /// <summary>Whether a free recruit from a contract is still available. He leaves if the player requests new recruits.</summary>
    bool HasFreeRecruit { get; }

    void LeaveToDowntown();
    void Leave();
    void SwitchAdditionalPanel();
    void ShowPurchaseMercenaryDialogue();
    void ShowConfirmationAdsPopup();
    void ShowPurchaseTavernCapacityDialog();
    void ShowSkillInfoWindow();
    void SetCurrentRecruitSkillInfo(Skill skill, ulong recruitId);
    void SetContractItemId(ulong contractItemId);
    void ForceGenerateNewMercenaries(CurrencyEnum currencyType);
    void ForceGenerateNewMercenariesUsingContract();
    void ForceGenerateNewMercenariesForAds();
    void ForceGenerateNewMercenariesSkipAds();
}

public interface ITavernRecrutingModelInternal
{
    void UpdateChansesAndRefhreshPanels();
    void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown);

    /// <summary>Stores the next price of new recruits in the currency with which the player has just paid.</summary>
    void ProcessResultOfTheForcedGenerationOfMercenaries(IPrice newPrice);

    void SetPricesData(IPrice updateForSoftCurrencyPrice, IPrice updateForHardCurrencyPrice);

    /// <summary>Stops waiting for the response to a request that uses up a contract.</summary>
    void ContractUsed();
}

/// <summary>Requests new recruits before the regular time, in exchange for money, a contract or a watched video.</summary>
public sealed class TavernRecrutingModel(
    IClient client,
    INestedStateMachine windows,
    ISkillInfoModelInternal skillInfo,
    ITavernModel tavern,
    IWarehouseModel warehouse,
    IWallet wallet,
    IAdvertisement advertisement,
    IAdCooldownModelInternal adCooldown) : ITavernRecrutingModel, ITavernRecrutingModelInternal
{
    private readonly ModelItem<bool> chansePanelVisibility = new(false);
    private readonly ModelItem<bool> refreshButtonsPanelVisibility = new(false);
    private readonly ModelItem<IPrice?> softPrice = new(null);
    private readonly ModelItem<IPrice?> hardPrice = new(null);
    private readonly AdAvailability ads = new(advertisement, adCooldown);
    /// <summary>
    /// The wallet is handed this object rather than a plain bool, so that ContractUsed can end the
    /// reservation by lowering it.
    /// </summary>
    private readonly PendingRequest isUsingContract = new(client);
    private ulong contractItemId;

    public event Action? RefreshRequested;

    public IReadOnlyModelItem<bool> ChansePanelVisibility => chansePanelVisibility;
    public IReadOnlyModelItem<bool> RefreshButtonsPanelVisibility => refreshButtonsPanelVisibility;
    public IReadOnlyModelItem<bool> AdsAvailable => ads.IsAvailable;
    public IReadOnlyModelItem<IPrice?> UpdateForSoftCurrencyPrice => softPrice;
    public IReadOnlyModelItem<IPrice?> UpdateForHardCurrencyPrice => hardPrice;

    /// <summary>
    /// Matches a price that consists of exactly one quantitative unit with amount 0. A price with
    /// the units [0] counts as free, while [5] and [0, 5] do not. A recruit whose purchase is
    /// already under way is left out, since he no longer stands to be lost.
    /// </summary>
    public bool HasFreeRecruit => tavern.Recruits.Any(recruit =>
        recruit.HirePriceSoft.PriceUnits is [IQuantitativePriceUnit { Amount: 0 }] && !tavern.PurchasingRecruits.Contains(recruit.Id));

    public void LeaveToDowntown() => windows.Event(TavernAvailableMercenariesState.ForceExit);

    public void Leave() => windows.Event(ClosableState.CloseButton);

    public void ShowPurchaseMercenaryDialogue() => windows.Event(TavernAvailableMercenariesState.GoPurchaseMercenary);

    public void ShowConfirmationAdsPopup() => windows.Event(TavernAvailableMercenariesState.GoConfirmationAds);

    public void ShowSkillInfoWindow() => windows.Event(TavernAvailableMercenariesState.GoSkillInfoDialog);

    public void ShowPurchaseTavernCapacityDialog() => tavern.ShowPurchaseTavernCapacityDialog();

    /// <summary>
    /// The recruit must still be in tavern.Recruits, because First throws an
    /// InvalidOperationException when no recruit has this ID.
    /// </summary>
    public void SetCurrentRecruitSkillInfo(Skill skill, ulong recruitId) =>
        skillInfo.SetSelectedSkill(skill, tavern.Recruits.First(recruit => recruit.Id == recruitId));

    public void UpdateChansesAndRefhreshPanels()
    {
        chansePanelVisibility.Set(true);
        refreshButtonsPanelVisibility.Set(false);
    }

    /// <summary>
    /// Inverts the two flags independently, so they stay opposite only if they were opposite
    /// before. UpdateChansesAndRefhreshPanels sets them to (true, false), and a switch then gives
    /// (false, true). From the initial (false, false), a switch would show both panels.
    /// </summary>
    public void SwitchAdditionalPanel()
    {
        chansePanelVisibility.Set(!chansePanelVisibility);
        refreshButtonsPanelVisibility.Set(!refreshButtonsPanelVisibility);
    }

    public void SetPricesData(IPrice updateForSoftCurrencyPrice, IPrice updateForHardCurrencyPrice)
    {
        softPrice.Set(updateForSoftCurrencyPrice);
        hardPrice.Set(updateForHardCurrencyPrice);
    }

    public void ForceGenerateNewMercenaries(CurrencyEnum currencyType)
    {
        // Without a price for this currency, the method returns before it raises the event or
        // spends anything. The price is captured here, so a subscriber of RefreshRequested that
        // changes the stored price does not change this payment.
        if (PriceIn(currencyType, "ForceGenerateNewMercenaryes").Value is not { } price) return;

        RefreshRequested?.Invoke();
        // The ID that the wallet returns for this spending goes along with the request, so the
        // payment has to be made before the session call.
        long spendId = wallet.Spend(new Payment(price, Spendings.Tavern.ForcedGenerationOfMercenaries));
        if (currencyType == CurrencyEnum.Hard) client.Session.ForcedGenerationOfMercenariesForHardCurrency(spendId);
        else client.Session.ForcedGenerationOfMercenariesForSoftCurrency(spendId);
    }

    public void ProcessResultOfTheForcedGenerationOfMercenaries(IPrice newPrice)
    {
        // The currency of the single unit decides which price is replaced, so a price with no
        // unit, with two units or with a unit that is not a currency is rejected. For example, one
        // soft unit of 200 replaces softPrice and leaves hardPrice as it was.
        if (newPrice.PriceUnits is not [ICurrencyPriceUnit unit])
            throw new ArgumentException("Only single-priceunit Price is supported", nameof(newPrice));

        PriceIn(unit.CurrencyType, nameof(ProcessResultOfTheForcedGenerationOfMercenaries)).Set(newPrice);
    }

    public void SetContractItemId(ulong contractItemId) => this.contractItemId = contractItemId;

    public void ForceGenerateNewMercenariesUsingContract()
    {
        // The player may have sold the contract just before he opened the tavern.
        if (warehouse.Items.FirstOrDefault(item => item.Id == contractItemId) is not { } contract) return;
        // The contract is expressed as a price of one held item, so that the wallet can check and
        // reserve it like any other payment.
        var price = new HeldItemPriceUnit(contract, 1);
        if (!wallet.CanPay(price)) return;

        RefreshRequested?.Invoke();
        // The flag goes up before the wallet receives it, because the reservation is meant to last
        // while the flag is true. Both steps come before the request, so the contract is already
        // held when the request goes out.
        isUsingContract.Set(true);
        wallet.ReserveWhile(isUsingContract, new Price.Price(price));
        client.Session.ForceGenerateNewMercenariesUsingContract(contractItemId);
    }

    public void ContractUsed() => isUsingContract.Set(false);

    /// <summary>
    /// The event and the request sit in the callback given to ads.Show. Nothing is announced or
    /// sent until that callback runs, so calling this method alone does not yet refresh the
    /// recruits.
    /// </summary>
    public void ForceGenerateNewMercenariesForAds() => ads.Show(AdvertismentPlacement.ads_recruits_refresh, () =>
    {
        RefreshRequested?.Invoke();
        client.Session.ForceGenerateNewMercenariesForAds();
    });

    public void ForceGenerateNewMercenariesSkipAds() => client.Session.ForceGenerateNewMercenariesSkipAds();

    public void ShowRefreshAd() => ForceGenerateNewMercenariesForAds();

    public void SendAdsDecline()
    {
        // Does nothing. Unlike the shop, the tavern offers the video again immediately after the player has declined it.
    }

    public void AdsAvailabilityTimeUpdate(string advertismentID, long cooldown, long globalCooldown) =>
        ads.Update(advertismentID, cooldown, globalCooldown);

    /// <summary>
    /// Returns the ModelItem instead of its value, so that one lookup serves both the reading in
    /// ForceGenerateNewMercenaries and the writing of a new price. Experience and victory tokens
    /// have no refresh price and throw; the operation argument only names the caller in the
    /// message.
    /// </summary>
    private ModelItem<IPrice?> PriceIn(CurrencyEnum currency, string operation) => currency switch
    {
        CurrencyEnum.Soft => softPrice,
        CurrencyEnum.Hard => hardPrice,
        CurrencyEnum.Exp or CurrencyEnum.VictoryToken =>
            throw new InvalidOperationException($"[TavernRecrutingModel.{operation}] untreated type of currency: {currency} "),
    };
}
