namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The services that a session provides to the objects of its player.</summary>
/// <param name="Random">The session's random generator. The player has another one.</param>
public sealed record ModelServices(
    IStuff Stuff, TimeProvider Clock, Random Random, IngameEvents IngameEvents, StuffHelper StuffHelper, ItemFactory ItemFactory);
