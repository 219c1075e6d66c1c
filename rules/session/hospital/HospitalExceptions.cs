namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The hero whom an operation names does not lie in the hospital.</summary>
public sealed class HospitalHeroNotFoundException(string operation) : Exception(operation + ". cant find hero");

/// <summary>A hero has too long to go for what was asked.</summary>
public sealed class HospitalHeroNotReadyException(string message) : Exception(message);
