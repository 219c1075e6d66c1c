using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>The content of the paid dialogue as states write it.</summary>
public interface IMessageWithPriceInfo : IMessageInfo
{
    ModelItem<IPrice?> Price { get; }

    /// <summary>The currency that was short.</summary>
    CurrencyEnum CurrencyType { get; set; }

    /// <summary>Runs once, when the dialogue is accepted.</summary>
    Action? OnClick { get; set; }

    /// <summary>Runs when the price cannot be paid and no shop can help.</summary>
    Action? OnNotEnoughResources { get; set; }
}

/// <summary>The one content that all paid dialogues share.</summary>
public sealed class MessageWithPriceInfo : MessageInfo, IMessageWithPriceInfo
{
    public ModelItem<IPrice?> Price { get; } = new(null);

    public CurrencyEnum CurrencyType { get; set; }

    public Action? OnClick { get; set; }

    public Action? OnNotEnoughResources { get; set; }
}
