namespace Korvalith.Game.Core.Utils;

/// <summary>Between dates, which are in UTC, and the Unix times of saves and messages.</summary>
public static partial class GenericExtensions
{
    /// <param name="unixTime">In milliseconds.</param>
    public static DateTime FromUnixTime(this double unixTime) =>
        DateTime.UnixEpoch.AddMilliseconds(Math.Round(unixTime, MidpointRounding.AwayFromZero));

    public static double ToUnixTimeMilliseconds(this DateTime date) => Math.Round((date - DateTime.UnixEpoch).TotalMilliseconds);

    public static long ToUnixTimeSeconds(this DateTime date) => (long)Math.Round((date - DateTime.UnixEpoch).TotalSeconds);

    /// <summary>Started seconds since a save; 0 without one.</summary>
    public static int GetOfflineSeconds(this double dataTimestamp, DateTime dateTime) =>
        Math.Abs(dataTimestamp) < 1 ? 0 : (int)Math.Ceiling((dateTime - dataTimestamp.FromUnixTime()).TotalSeconds);

    /// <summary>As exact as dates are kept: to the millisecond.</summary>
    public static DateTime Copy(this DateTime date) => new(date.Ticks - (date.Ticks % TimeSpan.TicksPerMillisecond), date.Kind);
}
