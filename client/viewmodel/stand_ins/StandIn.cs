namespace Brassfold.Cinderlot.ViewModel.StandIns;

/// <summary>What is shown for a state whose own screen is not built yet.</summary>
/// <param name="State">A place, which covers all its windows, or one window.</param>
/// <param name="TitleKey">Says what it is.</param>
/// <param name="Icon">A pictogram.</param>
/// <param name="TextKey">Says why there is no more to see.</param>
/// <param name="LeaveKey">The words on the button; null while the player can only wait.</param>
public sealed record StandIn(Type State, string TitleKey, string Icon, string TextKey, string? LeaveKey = "general_back")
{
    /// <summary>
    /// A screen that is built takes its line out of here. Taking out a place needs a line for each of its windows that is not built yet.
    /// </summary>
    public static IReadOnlyList<StandIn> All { get; } = [];

    /// <summary>The line for a window, or else for its place.</summary>
    public static StandIn? Find(IReadOnlyState? window, IReadOnlyState? place) =>
        All.FirstOrDefault(line => line.State.IsInstanceOfType(window)) ?? All.FirstOrDefault(line => line.State.IsInstanceOfType(place));
}
