namespace Cinderlot.Gallery;

/// <summary>Draws every window in one language. What stops one visitor does not stop the next.</summary>
internal sealed class Tour(string language) : IDisposable
{
    private Visitor visitor = new(language);

    /// <returns>How many windows could not be drawn.</returns>
    public int DrawAll()
    {
        int faults = 0;
        foreach (Exhibit exhibit in visitor.Exhibits)
        {
            // Some places cannot be left like others, so a failure may be the last window's.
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
            // It repeats the errors that have stopped him.
        }
    }
}
