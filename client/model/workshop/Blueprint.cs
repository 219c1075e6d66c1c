namespace Brassfold.Cinderlot.Model.Workshop;

public interface IBlueprint : IReceipt;

/// <summary>A recipe that consumes one of its blueprints each time the player uses it.</summary>
public sealed class Blueprint(Receipt receipt) : Receipt(receipt), IBlueprint;
