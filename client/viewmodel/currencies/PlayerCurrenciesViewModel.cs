using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;

namespace Brassfold.Cinderlot.ViewModel.Currencies;

public interface IPlayerCurrenciesViewModel
{
    IReadOnlyDictionary<CurrencyEnum, IReadOnlyModelItem<int>> Currencies { get; }

    /// <summary>Adds the oldest reward that is not displayed yet to the displayed amount of this currency.</summary>
    void ApplyNextDelta(CurrencyEnum currency);
}

/// <summary>
/// Calculates the displayed amounts of money. A reward is added when its coins or gems start to fly to the counter, and money from a
/// dialogue when the dialogue ends.
/// </summary>
public sealed class PlayerCurrenciesViewModel : BaseBindable, IPlayerCurrenciesViewModel
{
    private readonly IPlayerCurrenciesModel model;
    private readonly IQuestManager quests;
    private readonly Dictionary<CurrencyEnum, Queue<int>> delayedIncome = [];
    private readonly DictionaryOfModelItems<CurrencyEnum, int> currencies = [];

    public PlayerCurrenciesViewModel(
        IPlayerCurrenciesModel playerCurrenciesModel, IReadOnlyList<ICurrencyRewardProvider> rewardProviders, IQuestManager quests)
    {
        model = playerCurrenciesModel;
        this.quests = quests;
        foreach ((CurrencyEnum currency, IReadOnlyModelItem<int> balance) in model.Currencies)
        {
            delayedIncome[currency] = [];
            currencies[currency] = new ModelItem<int>(0);
            BindWithoutArgument(balance, () => UpdateCurrency(currency));
        }

        foreach (ICurrencyRewardProvider provider in rewardProviders)
        {
            provider.OnCurrencyRewardAdded += OnRewardQueued;
            OnUnbind(() => provider.OnCurrencyRewardAdded -= OnRewardQueued);
            provider.OnCleared += ShowAllAmounts;
            OnUnbind(() => provider.OnCleared -= ShowAllAmounts);
        }

        BindWithoutArgument(quests.MoneyInDialogue, UpdateAll);
    }

    public IReadOnlyDictionary<CurrencyEnum, IReadOnlyModelItem<int>> Currencies => currencies;

    public void ApplyNextDelta(CurrencyEnum currency)
    {
        if (delayedIncome[currency].TryDequeue(out _)) UpdateCurrency(currency);
    }

    private void OnRewardQueued(ICurrencyInfo reward)
    {
        delayedIncome[reward.Type].Enqueue(reward.Amount);
        UpdateCurrency(reward.Type);
    }

    private void ShowAllAmounts()
    {
        foreach (Queue<int> delayed in delayedIncome.Values) delayed.Clear();
        UpdateAll();
    }

    private void UpdateAll()
    {
        foreach (CurrencyEnum currency in delayedIncome.Keys) UpdateCurrency(currency);
    }

    /// <summary>
    /// Displays the player's amount without the money from the current dialogue and the rewards that still have to fly to the counter.
    /// </summary>
    /// <remarks>
    /// If the player has already spent a part of this money, the result could be negative. In this case, displays 0.
    /// </remarks>
    private void UpdateCurrency(CurrencyEnum currency)
    {
        int delayedAmount = delayedIncome[currency].Sum() + quests.MoneyInDialogue.Value.GetValueOrDefault(currency);
        currencies[currency].Set(Math.Max(0, model.Currencies[currency].Value - delayedAmount));
    }
}
