namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>What a session lends to the parts of its player, whether he is new or loaded.</summary>
/// <param name="Random">The session's generator, not the player's own.</param>
public sealed record ModelServices(
    IStuff Stuff, TimeProvider Clock, Random Random, IngameEvents IngameEvents, StuffHelper StuffHelper, ItemFactory ItemFactory);
