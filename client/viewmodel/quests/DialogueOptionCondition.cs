using Brassfold.Cinderlot.Model.Quests.Client;

namespace Brassfold.Cinderlot.ViewModel.Quests;

public interface IReadonlyDialogueOptionCondition
{
    ushort ID { get; }
    IReadOnlyList<string> Values { get; }
    bool IsAvailable { get; }
    IPriceItemViewModel? Requirements { get; }
}

/// <summary>Something that an answer asks of the player.</summary>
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

    // The server judged the condition when it asked, and only what was spent since can change that. An amount that was never there says
    // nothing: one is named for "fewer than 3", too.
    private bool IsSpent => wasPayable && Requirements is { CanPayPrice.Value: false };
}
