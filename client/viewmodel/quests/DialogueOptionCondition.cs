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

    // Whether the player had the required items, currencies or resources and has spent them since the server sent this option. False if he
    // never had them: the server can allow the option without them, for example if the condition is "fewer than 3".
    private bool IsSpent => wasPayable && Requirements is { CanPayPrice.Value: false };
}
