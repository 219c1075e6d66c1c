namespace Brassfold.Common.Model;

public sealed class LocaleNotFoundException(string key) : Exception($"Locale '{key}' not found");

/// <summary>A text asks for more arguments than it was given, or has a stray brace.</summary>
public sealed class LocaleFormatException(string key, string value, object?[] args)
    : Exception($"Locale '{key}' has invalid format. Value: '{value}', Args: [{string.Join(", ", args)}]");
