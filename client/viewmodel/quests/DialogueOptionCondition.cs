using Brassfold.Cinderlot.Model.Quests.Client;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IReadonlyDialogueOptionCondition
{
    ushort ID { get; }
    IReadOnlyList<string> Values { get; }
    bool IsAvailable { get; }
    IPriceItemViewModel? Requirements { get; }
}

/// <summary>View-model of a condition for a dialogue option.</summary>
public sealed class DialogueOptionCondition : BaseBindable, IReadonlyDialogueOptionCondition
{
    private readonly ICondition condition;
    private bool wasPayable;

    public DialogueOptionCondition(ICondition condition, IPriceItemViewModelFactory prices)
    {
        this.condition = condition;
        if (condition.Requirements is not { } price) return;

        PriceItemViewModel requirements = Own(prices.GetPriceItemViewModel(price));
        Requirements = requirements;
        Bind(requirements.CanPayPrice, canPay => wasPayable |= canPay);
    }

    public ushort ID => condition.ID;

    public IReadOnlyList<string> Values => condition.Values;

    public bool IsAvailable => condition.Available && !IsSpent;

    public IPriceItemViewModel? Requirements { get; }

    // The server has already checked the condition when it sent the option. Since then, it can only have changed if the player has spent
    // the required items. If the player never had them, the amount says nothing, because conditions such as "fewer than 3" also contain
    // one.
    private bool IsSpent => wasPayable && Requirements is { CanPayPrice.Value: false };
}
