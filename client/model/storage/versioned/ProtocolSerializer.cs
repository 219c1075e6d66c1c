using System.Text.Json;
using Zelkor.ZelkorLib.Services;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>Reads and writes objects as JSON in UTF-8. Upper and lower case in property names make no difference.</summary>
public sealed class ProtocolSerializer : IProtocolSerializer
{
    internal static JsonSerializerOptions Options { get; } = new() { PropertyNameCaseInsensitive = true };

    public Task<Stream> SerializeAsync<T>(T objectToSerialize) =>
        Task.FromResult<Stream>(new MemoryStream(JsonSerializer.SerializeToUtf8Bytes(objectToSerialize, Options)));

    public async Task<T> DeserializeAsync<T>(Stream streamToDeserialize)
    {
        streamToDeserialize.Position = 0;
        return await JsonSerializer.DeserializeAsync<T>(streamToDeserialize, Options) ?? throw new JsonException("The record is null");
    }
}
