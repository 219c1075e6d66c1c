namespace Brassfold.Common.Model.Fsm;

/// <summary>Declares that a main state can open a window.</summary>
public sealed record WindowInPlace(Type Window, Type Place);

/// <summary>Contains the nested states that the installers have declared with <c>BindWindow</c>, for each main state.</summary>
public sealed class PlaceWindows(IReadOnlyList<WindowInPlace> declared, Container container)
{
    private readonly ILookup<Type, Type> byPlace = declared.ToLookup(each => each.Place, each => each.Window);

    public IEnumerable<IState> Of(NestingState place) => byPlace[place.GetType()].Select(container.Resolve).Cast<IState>();
}
