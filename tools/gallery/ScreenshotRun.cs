namespace Cinderlot.Gallery;

/// <summary>Saves screenshots of every window in one language. After an error, it continues in a new game.</summary>
internal sealed class ScreenshotRun(string language) : IDisposable
{
    private GalleryGame gallery = new(language);

    /// <returns>The number of windows for which both attempts have failed.</returns>
    public int DrawAll()
    {
        int faults = 0;
        foreach (GalleryWindow window in gallery.Windows)
        {
            // The error may come from the previous window, so the second attempt uses a new game.
            if (Draw(window) is not null && Draw(window) is { } failure)
            {
                faults++;
                Console.Error.WriteLine($"{window.Name}: {failure.Message}");
            }
        }

        return faults;
    }

    public void Dispose() => Release();

    private Exception? Draw(GalleryWindow window)
    {
        try
        {
            gallery.Open(window);
            gallery.Draw(window.Name);

            if (!gallery.IsGameRunning || window.NeedsNewGame) RestartGame();
            return null;
        }
        catch (Exception failure)
        {
            RestartGame();
            return failure;
        }
    }

    private void RestartGame()
    {
        Release();
        gallery = new GalleryGame(language);
    }

    private void Release()
    {
        try
        {
            gallery.Dispose();
        }
        catch (Exception)
        {
            // After an error, closing the game can throw the same error again. It has already been handled, so it is ignored here.
        }
    }
}
