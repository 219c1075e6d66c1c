namespace Zelkor.ZelkorLib.Services;

/// <summary>Encodes the bodies of requests and decodes those of responses.</summary>
public interface IProtocolSerializer
{
    /// <returns>A readable and seekable stream. The caller rewinds and disposes it.</returns>
    Task<Stream> SerializeAsync<T>(T objectToSerialize);

    Task<T> DeserializeAsync<T>(Stream streamToDeserialize);
}
