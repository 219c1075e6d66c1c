namespace Brassfold.Cinderlot.Model.Workshop;

public interface IBlueprint : IReceipt;

/// <summary>A recipe that the player has learned from a blueprint item.</summary>
public sealed class Blueprint(Receipt receipt) : Receipt(receipt), IBlueprint;
