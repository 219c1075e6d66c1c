using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>
/// Contains the texts, the price and the actions of the dialogue in which the player accepts a price. Most of them are set when the
/// dialogue is opened.
/// </summary>
public interface IMessageWithPriceInfo : IMessageInfo
{
    ModelItem<IPrice?> Price { get; }

    /// <summary>The currency of which the player has too little.</summary>
    CurrencyEnum CurrencyType { get; set; }

    /// <summary>The action that runs once when the player accepts the dialogue.</summary>
    Action? OnClick { get; set; }

    /// <summary>The action that runs if the player cannot pay the price and can neither go to the shop nor buy a pack of gems.</summary>
    Action? OnNotEnoughResources { get; set; }
}

/// <summary>
/// Contains the texts, the price and the action of the dialogue in which the player accepts a price. All dialogues of this kind share this
/// object.
/// </summary>
public sealed class MessageWithPriceInfo : MessageInfo, IMessageWithPriceInfo
{
    public ModelItem<IPrice?> Price { get; } = new(null);

    public CurrencyEnum CurrencyType { get; set; }

    public Action? OnClick { get; set; }

    public Action? OnNotEnoughResources { get; set; }
}
