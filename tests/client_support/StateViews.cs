using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Common.View.Bindings;
using Brassfold.Common.View.Fsm;
using Brassfold.Common.ViewModel.Fsm;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Knows which state a view or a view-model follows.</summary>
public static class StateViews
{
    private static readonly Type[] Followers = [typeof(StateMachineViewModel<>), typeof(NestedStateMachineView<>)];

    /// <summary>The state at which this class is active; null if it follows none.</summary>
    public static Type? StateFollowedBy(Type? type) =>
        type is null ? null
        : type.IsGenericType && Followers.Contains(type.GetGenericTypeDefinition()) ? type.GenericTypeArguments[0]
        : StateFollowedBy(type.BaseType);

    /// <summary>Whether a loaded scene shows this window. A place may show its entry by a view of its own.</summary>
    public static bool HasViewFor(this Stage stage, IState window, IState place) => stage.Views<BaseBindableBehaviour>()
        .Select(view => StateFollowedBy(((view as ActivableView)?.FollowedViewModel ?? (object)view).GetType()))
        .Any(state => state != typeof(ITutorialState)
            && (state?.IsInstanceOfType(window) == true || (window is IEntryState && state?.IsInstanceOfType(place) == true)));
}
