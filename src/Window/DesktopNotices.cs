using Ruckus.Engine;
using Tmds.DBus.Protocol;

namespace Ruckus.Window;

/// <summary>Notices of a Linux desktop, over D-Bus. Other systems let nobody show any who isn't installed there.</summary>
sealed class DesktopNotices : INotices
{
    const string service = "org.freedesktop.Notifications", place = "/org/freedesktop/Notifications";

    readonly List<uint> shown = [];

    internal static DesktopNotices? Open() => OperatingSystem.IsLinux() && DBusAddress.Session is not null ? new() : null;

    public void Show(string title, string text) => Try(async connection =>
    {
        var id = await connection.CallMethodAsync(Call(connection), static (answer, _) => answer.GetBodyReader().ReadUInt32());
        lock (shown)
            shown.Add(id);

        MessageBuffer Call(DBusConnection connection)
        {
            const int asLongAsUsual = -1;
            using var call = connection.GetMessageWriter();
            call.WriteMethodCallHeader(service, place, service, "Notify", "susssasa{sv}i");
            call.WriteString("Ruckus");
            call.WriteUInt32(0); // replaces none
            call.WriteString("");
            call.WriteString(title);
            call.WriteString(text.Replace("&", "&amp;").Replace("<", "&lt;")); // the desktop may read markup there, but not every one knows "&#39;"
            call.WriteArray(Array.Empty<string>());
            call.WriteDictionary(new Dictionary<string, VariantValue>());
            call.WriteInt32(asLongAsUsual);
            return call.CreateMessage();
        }
    });

    public void Dismiss() => Try(async connection =>
    {
        uint[] gone;
        lock (shown)
        {
            gone = [.. shown];
            shown.Clear();
        }
        foreach (var id in gone)
            await connection.CallMethodAsync(Call(connection, id));

        static MessageBuffer Call(DBusConnection connection, uint id)
        {
            using var call = connection.GetMessageWriter();
            call.WriteMethodCallHeader(service, place, service, "CloseNotification", "u");
            call.WriteUInt32(id);
            return call.CreateMessage();
        }
    });

    /// <summary>
    /// Without waiting: a desktop that doesn't answer holds up no picture. The connection is the program's one, which stays:
    /// some desktops take a notice away as soon as whoever has sent it hangs up.
    /// </summary>
    void Try(Func<DBusConnection, Task> speak) => _ = Task.Run(async () =>
    {
        try
        {
            await speak(DBusConnection.Session);
        }
        catch (Exception error) when (error is DBusExceptionBase or IOException)
        {
            Log.Info($"The desktop shows no notices: {error.Message}");
        }
    });
}
