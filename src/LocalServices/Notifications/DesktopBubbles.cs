/*
 * Shows and closes desktop notifications by calling the session bus. Show returns the id that the
 * desktop assigned, and Close takes that id to remove the same bubble. Each call builds its
 * message in a local function, where the written values must match the signature in the header.
 */
using Tmds.DBus.Protocol;

namespace Korvalith.LocalServices.Notifications;

/// <summary>The notification service that free desktops share. Elsewhere it does nothing.</summary>
internal static class DesktopBubbles
{
    /// <summary>
    /// Serves as both the bus name and the interface name in the calls below.
    /// </summary>
    private const string Service = "org.freedesktop.Notifications";
    private const string ObjectPath = "/org/freedesktop/Notifications";
    /// <summary>
    /// A negative time leaves it to the desktop how long the bubble stays.
    /// </summary>
    private const int UsualTime = -1;

    private static bool IsThere => OperatingSystem.IsLinux() && DBusAddress.Session is not null;

    /// <returns>The number by which the desktop knows it.</returns>
    /// <exception cref="DBusExceptionBase">Nobody answers.</exception>
    public static async Task<uint?> Show(string title, string text)
    {
        if (!IsThere)
        {
            // Null tells the caller that no bubble exists, so there is nothing to close later.
            return null;
        }

        var bus = DBusConnection.Session;
        return await bus.CallMethodAsync(Message(), static (message, _) => message.GetBodyReader().ReadUInt32(), null);

        MessageBuffer Message()
        {
            using var writer = bus.GetMessageWriter();
            // The signature fixes the order and types of the writes below: string, number, three
            // strings, string array, dictionary, signed number. Change both together.
            writer.WriteMethodCallHeader(Service, ObjectPath, Service, "Notify", "susssasa{sv}i");
            writer.WriteString("Korvalith");
            // Zero replaces no earlier bubble, so each call opens a new one.
            writer.WriteUInt32(0);
            writer.WriteString("");
            writer.WriteString(title);
            writer.WriteString(text);
            writer.WriteArray(Array.Empty<string>());
            writer.WriteDictionary(Array.Empty<KeyValuePair<string, VariantValue>>());
            writer.WriteInt32(UsualTime);
            return writer.CreateMessage();
        }
    }

    /// <exception cref="DBusExceptionBase">Nobody answers, or the player has closed it himself.</exception>
    public static async Task Close(uint id)
    {
        // Needs no check for the bus, because an id comes from a Show that reached it.
        var bus = DBusConnection.Session;
        await bus.CallMethodAsync(Message());

        MessageBuffer Message()
        {
            using var writer = bus.GetMessageWriter();
            writer.WriteMethodCallHeader(Service, ObjectPath, Service, "CloseNotification", "u");
            writer.WriteUInt32(id);
            return writer.CreateMessage();
        }
    }
}
