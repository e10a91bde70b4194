using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Sets controls without telling those who wait for the player to do it.</summary>
public static class UISetExtensions
{
    public static void Set(this Toggle toggle, bool value, bool sendCallback)
    {
        if (sendCallback)
            toggle.IsOn = value;
        else
            toggle.SetQuietly(value);
    }

    public static void Set(this DropDown list, int value) => list.SetQuietly(value);
}
