using System.Numerics;

namespace Cinderlot.Engine.Platform;

/// <summary>The kinds of devices that the game distinguishes.</summary>
public enum PlatformKind
{
    Desktop,
    Android,
    Ios,
}

/// <summary>The device on which the program runs: information about it, and functions such as opening a web page.</summary>
public interface IDevice
{
    string ApplicationId { get; }
    string ApplicationVersion { get; }
    PlatformKind Platform { get; }
    string Model { get; }
    string OperatingSystem { get; }

    /// <summary>The English name of the system's language, such as "Russian".</summary>
    string SystemLanguage { get; }

    /// <summary>The folder in which the game stores its files permanently.</summary>
    string PersistentDataPath { get; }

    /// <summary>The acceleration of the device in units of gravity, or zero without a sensor.</summary>
    Vector3 Acceleration { get; }

    /// <summary>Whether the screen stays on while the game is visible.</summary>
    bool NeverSleep { get; set; }

    /// <summary>Opens a web page or a new e-mail in the user's default program.</summary>
    void OpenUrl(string url);
}
