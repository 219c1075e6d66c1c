namespace Cinderlot.Gallery;

/// <summary>Saves screenshots of every window in one language. After an error, it continues in a new game.</summary>
internal sealed class ScreenshotRun(string language) : IDisposable
{
    private GalleryGame visitor = new(language);

    /// <returns>The number of windows without a screenshot.</returns>
    public int DrawAll()
    {
        int faults = 0;
        foreach (GalleryWindow exhibit in visitor.Windows)
        {
            // The error may come from the previous window, so the second attempt uses a new game.
            if (Draw(exhibit) is not null && Draw(exhibit) is { } failure)
            {
                faults++;
                Console.Error.WriteLine($"{exhibit.Name}: {failure.Message}");
            }
        }

        return faults;
    }

    public void Dispose() => Release();

    private Exception? Draw(GalleryWindow exhibit)
    {
        try
        {
            visitor.Open(exhibit);
            visitor.Draw(exhibit.Name);

            if (!visitor.IsGameRunning || exhibit.NeedsNewGame) RestartGame();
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
        visitor = new GalleryGame(language);
    }

    private void Release()
    {
        try
        {
            visitor.Dispose();
        }
        catch (Exception)
        {
            // This exception repeats the error that has already been reported.
        }
    }
}
