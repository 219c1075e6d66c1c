using System.Reflection;

namespace Cinderlot.Host.Web;

/// <summary>Returns the terms of use and the privacy policy as web pages.</summary>
internal static class LegalPages
{
    private const string FallbackLanguage = "English";

    /// <param name="path">The path of the request, such as /papers/privacy/Russian.</param>
    /// <returns>The page, or null if it does not exist.</returns>
    public static byte[]? Find(string path)
    {
        if (path.Split('/') is not ["", "papers", string name, string language]) return null;
        return (Read($"{name}.{language}") ?? Read($"{name}.{FallbackLanguage}")) is { } paper ? [.. Read("Head")!, .. paper] : null;
    }

    private static byte[]? Read(string file)
    {
        using Stream? stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"papers/{file}");
        if (stream is null) return null;

        byte[] text = new byte[stream.Length];
        stream.ReadExactly(text);
        return text;
    }
}
