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
public sealed class DialogueOptionCondition(ICondition condition, IPriceItemViewModelFactory prices)
    : IReadonlyDialogueOptionCondition, IDisposable
{
    private readonly PriceItemViewModel? requirements = condition.Requirements is { } price ? prices.GetPriceItemViewModel(price) : null;

    public ushort ID => condition.ID;

    public IReadOnlyList<string> Values => condition.Values;

    public bool IsAvailable => condition.Available && !IsSpent;

    public IPriceItemViewModel? Requirements => requirements;

    // The server looked when it asked.
    private bool IsSpent => requirements is { CanPayPrice.Value: false };

    public void Dispose() => requirements?.Dispose();
}
