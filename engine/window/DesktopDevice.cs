using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Cinderlot.Engine.Platform;

/// <summary>The desktop computer on which the program runs.</summary>
public sealed class DesktopDevice(string applicationId, string? dataFolder = null) : IDevice
{
    /// <summary>Raised if the system could not open a web page or a new e-mail. The argument is its address.</summary>
    public event Action<string>? PageRefused;

    public string ApplicationId => applicationId;
    public string ApplicationVersion => (Assembly.GetEntryAssembly() ?? typeof(IDevice).Assembly).GetName().Version!.ToString(3);
    public PlatformKind Platform => PlatformKind.Desktop;
    public string Model => $"Desktop {RuntimeInformation.OSArchitecture}";
    public string OperatingSystem => RuntimeInformation.OSDescription;
    public Vector3 Acceleration => Vector3.Zero;
    public bool NeverSleep { get; set; }

    public static string UserLanguage =>
        CultureInfo.CurrentUICulture.Name == ""
            ? "English"
            : new CultureInfo(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName).EnglishName;

    public string SystemLanguage => UserLanguage;

    public string PersistentDataPath { get; } = Directory.CreateDirectory(dataFolder ?? FolderOf(applicationId)).FullName;

    /// <summary>The default folder for the files of a program.</summary>
    public static string FolderOf(string applicationId) => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), applicationId);

    public void OpenUrl(string url)
    {
        // Addresses may come from downloaded settings. Without this check, the system would also start programs.
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? address) || address.Scheme is not ("http" or "https" or "mailto"))
            Log.Warning($"\"{url}\" was not opened, because it is not the address of a web page or mailbox");
        else if (!SDL_OpenURL(address.AbsoluteUri))
        {
            Log.Warning($"{url} could not be opened: {SDL_GetError()}");
            PageRefused?.Invoke(address.AbsoluteUri);
        }
    }
}
