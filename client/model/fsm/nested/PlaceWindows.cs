namespace Brassfold.Common.Model.Fsm;

/// <summary>Says that a place can open a window.</summary>
public sealed record WindowInPlace(Type Window, Type Place);

/// <summary>The windows of every place, as the installers declare them with <c>BindWindow</c>.</summary>
public sealed class PlaceWindows(IReadOnlyList<WindowInPlace> declared, Container container)
{
    private readonly ILookup<Type, Type> byPlace = declared.ToLookup(each => each.Place, each => each.Window);

    public IEnumerable<IState> Of(NestingState place) => byPlace[place.GetType()].Select(container.Resolve).Cast<IState>();
}
