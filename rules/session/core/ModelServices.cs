namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The services that a session provides to the objects of its player.</summary>
/// <param name="Random">The random generator of the session. The player's own generator is <see cref="Player.Random"/>.</param>
public sealed record ModelServices(
    IStuff Stuff, TimeProvider Clock, Random Random, IngameEvents IngameEvents, StuffHelper StuffHelper, ItemFactory ItemFactory);
