namespace Cinderlot.Gallery;

/// <summary>Saves screenshots of every window in one language. After an error, it continues in a new game.</summary>
internal sealed class Tour(string language) : IDisposable
{
    private Visitor visitor = new(language);

    /// <returns>The number of windows without a screenshot.</returns>
    public int DrawAll()
    {
        int faults = 0;
        foreach (Exhibit exhibit in visitor.Exhibits)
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

    private Exception? Draw(Exhibit exhibit)
    {
        try
        {
            visitor.Open(exhibit);
            visitor.Draw(exhibit.Name);

            if (!visitor.CanGoOn || exhibit.IsLast) Renew();
            return null;
        }
        catch (Exception failure)
        {
            Renew();
            return failure;
        }
    }

    private void Renew()
    {
        Release();
        visitor = new Visitor(language);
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
