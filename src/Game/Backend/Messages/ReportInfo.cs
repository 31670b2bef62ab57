/*
 * Nests a report in three layers: the envelope holds the document, and the document holds the
 * device's state and the error. NetworkDataBuilder.CreateReport fills them all in one go.
 */
namespace Korvalith.Game.Backend.Messages;

/// <summary>The envelope of a bug report.</summary>
public sealed class ReportInfo
{
    public string? UserId { get; set; }

    public string? MessageId { get; set; }

    public ReportData? Document { get; set; }
}

public sealed class ReportData
{
    public string? BundleId { get; set; }

    public DeviceInfo? DeviceInfo { get; set; }

    public ErrorInfo? ErrorInfo { get; set; }

    public string? Description { get; set; }
}

public sealed class DeviceInfo
{
    public string? AppVersion { get; set; }

    public string? DeviceId { get; set; }

    public string? DeviceModel { get; set; }

    public string? DevicePlatform { get; set; }

    public string? Environment { get; set; }

    public string? SocialId { get; set; }

    /// <summary>
    /// Bytes on the managed heap, as GC.GetTotalMemory counts them; native memory isn't included.
    /// </summary>
    public long UsedMemory { get; set; }

    public float TotalGameTime { get; set; }
}

public sealed class ErrorInfo
{
    public string? Exception { get; set; }
}
