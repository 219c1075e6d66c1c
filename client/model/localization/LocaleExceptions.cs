namespace Brassfold.Common.Model;

public sealed class LocaleNotFoundException(string key) : Exception($"Locale '{key}' not found");

/// <summary>Thrown if a text requires more arguments than it has got, or if it contains an unexpected brace.</summary>
public sealed class LocaleFormatException(string key, string value, object?[] args)
    : Exception($"Locale '{key}' has invalid format. Value: '{value}', Args: [{string.Join(", ", args)}]");
