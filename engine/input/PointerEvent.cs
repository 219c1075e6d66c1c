using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>What a mouse or a finger has done, in pixels from the lower left. A handler that gets null was called from code.</summary>
public sealed record PointerEvent(int PointerId, Vector2 Position)
{
    /// <summary>The way since the last event; for the wheel, its notches, up being positive.</summary>
    public Vector2 Delta { get; init; }

    public Vector2 PressPosition { get; init; }
    public bool Dragging { get; init; }

    /// <summary>The point in the space of an object, as the camera of its canvas sees it.</summary>
    public Vector2 PointIn(Transform space)
    {
        Drawing.Camera camera = space.GetInParents<Canvas>()?.Camera ?? space.Stage.Display.MainCamera;
        return space.PointToLocal(camera.ScreenToWorld(Position) with { Z = space.Position.Z }).XY();
    }
}

// An event goes to every such handler of the hit object or, if it has none, of the nearest ancestor that has one.

public interface IPointerDownHandler
{
    void OnPointerDown(PointerEvent? pointer);
}

/// <summary>Hears of the release wherever it happens, and also when another object takes the drag.</summary>
public interface IPointerUpHandler
{
    void OnPointerUp(PointerEvent? pointer);
}

public interface IPointerClickHandler
{
    void OnPointerClick(PointerEvent? pointer);
}

/// <summary>Hears the right button of the mouse, which no button of the interface answers.</summary>
public interface IMenuButtonHandler
{
    void OnMenuButton(PointerEvent pointer);
}

/// <summary>Entering and leaving are told to the hit object and all its ancestors.</summary>
public interface IPointerEnterHandler
{
    void OnPointerEnter(PointerEvent? pointer);
}

public interface IPointerExitHandler
{
    void OnPointerExit(PointerEvent? pointer);
}

public interface IBeginDragHandler
{
    void OnBeginDrag(PointerEvent pointer);
}

public interface IDragHandler
{
    void OnDrag(PointerEvent pointer);
}

public interface IEndDragHandler
{
    void OnEndDrag(PointerEvent pointer);
}

public interface IScrollHandler
{
    void OnScroll(PointerEvent pointer);
}
