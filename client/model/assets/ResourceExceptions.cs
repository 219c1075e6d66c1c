namespace Brassfold.Common.Model.Assets;

public class ResourceNotFoundException(string message, string path) : Exception(message)
{
    public ResourceNotFoundException(Type type, string path) : this($"Resourse of type {type} not found in \"{path}\"", path)
    {
    }

    public string Path => path;
}

public sealed class SpriteNotFoundException(string path) : ResourceNotFoundException($"Sprite not found in \"{path}\"", path);

public sealed class NullOrEmptyPathException() : ArgumentException("Path you trying to find is null or empty", "path");
