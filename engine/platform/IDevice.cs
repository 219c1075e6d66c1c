using System.Numerics;

namespace Cinderlot.Engine.Platform;

/// <summary>The kinds of devices that the game tells apart.</summary>
public enum PlatformKind
{
    Desktop,
    Android,
    Ios,
}

/// <summary>The machine that the game runs on, and the game as that machine knows it.</summary>
public interface IDevice
{
    string ApplicationId { get; }
    string ApplicationVersion { get; }
    PlatformKind Platform { get; }
    string Model { get; }
    string OperatingSystem { get; }

    /// <summary>The English name of the user's language, such as "Russian".</summary>
    string SystemLanguage { get; }

    /// <summary>A folder of the game's own that outlives the run.</summary>
    string PersistentDataPath { get; }

    /// <summary>The pull on the device in units of gravity; zero where there is no sensor.</summary>
    Vector3 Acceleration { get; }

    /// <summary>Keeps the screen on for as long as the game can be seen.</summary>
    bool NeverSleep { get; set; }

    /// <summary>Shows a web page or starts a mail in the user's own program.</summary>
    void OpenUrl(string url);
}
