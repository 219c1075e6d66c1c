namespace Cinderlot.Engine;

/// <summary>
/// A window that is created after the first frame of its scene. If this fails, for example because another program has locked a file for a
/// moment, it can be tried again.
/// </summary>
/// <param name="turn">
/// The index of the window's group in the layout file. Groups with a lower index are created first, even if they belong to another scene.
/// </param>
/// <param name="parent">The parent of the window.</param>
/// <param name="create">Creates the window as the last child of its parent.</param>
internal sealed class PostponedWindow(int turn, Transform parent, Func<SceneObject> create)
{
    private const int MaxAttempts = 30;
    private const double SecondsBetweenAttempts = 1;

    private SceneObject? placeholder;
    private int failedAttempts;

    public int Turn => turn;

    /// <summary>The time in real seconds since the start of the stage from which the window can be created.</summary>
    public double Due { get; private set; }

    public bool CanRetry => failedAttempts < MaxAttempts;

    public SceneObject Create()
    {
        SceneObject window = create();
        if (placeholder is null) return window;

        window.Transform.SiblingIndex = placeholder.Transform.SiblingIndex;
        placeholder.DestroyNow();
        return window;
    }

    /// <summary>Creates the window. After an error, returns null and logs the error, unless an earlier attempt has failed, too.</summary>
    public SceneObject? TryCreate(double now)
    {
        try
        {
            return Create();
        }
        catch (Exception failure)
        {
            if (++failedAttempts == 1) Log.Exception(failure);
            Due = now + SecondsBetweenAttempts;

            // Keeps the position among the other windows, because it determines which of two open windows is in front.
            placeholder ??= new SceneObject("Placeholder", parent);
            return null;
        }
    }
}
