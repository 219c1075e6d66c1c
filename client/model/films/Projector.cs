using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Model.Films;

/// <summary>
/// The game's own video service, which shows silent films in the town's cinema. The cinema window shows the current film and reports how it
/// has ended.
/// </summary>
public sealed class Projector(FilmLibrary library) : IVideoSdk
{
    private readonly ModelItem<Film?> film = new(null);
    private string placement = "";

    public event Action<bool>? Initialized;
    public event Action? Loaded;
    public event Action<string>? LoadFailed;
    public event Action? Displayed;
    public event Action? Hidden;
    public event Action<string>? DisplayFailed;
    public event Action<string>? RewardReceived;

    event Action IVideoSdk.Clicked
    {
        add { }
        remove { }
    }

    event Action<AdInfo> IVideoSdk.RevenuePaid
    {
        add { }
        remove { }
    }

    /// <summary>The current film, or null if no film is running.</summary>
    public IReadOnlyModelItem<Film?> Film => film;

    public bool IsReady => !library.IsEmpty && film.Value is null;

    public void Initialize(string userId, bool hasConsent) => Initialized?.Invoke(true);

    public void Load()
    {
        try
        {
            library.Load();
        }
        catch (FilmException error)
        {
            Log.Warning(error.Message);
            LoadFailed?.Invoke(error.Message);
            return;
        }

        Loaded?.Invoke();
    }

    public void Show(string placement)
    {
        this.placement = placement;
        film.Set(library.Select(placement));
        Displayed?.Invoke();
    }

    /// <summary>Ends the film and grants its reward, because the player has seen it to its end.</summary>
    public void Finish()
    {
        FilmLibrary.MarkSeen(film.Value!, placement);
        film.Set(null);
        RewardReceived?.Invoke(placement);
        Hidden?.Invoke();
    }

    /// <summary>Ends the film without a reward, because the player has closed it early.</summary>
    public void Leave()
    {
        film.Set(null);
        Hidden?.Invoke();
    }

    /// <summary>Reports that the film cannot be shown.</summary>
    public void Fail(string error)
    {
        film.Set(null);
        DisplayFailed?.Invoke(error);
    }
}
