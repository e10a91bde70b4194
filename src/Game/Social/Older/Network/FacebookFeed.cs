using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Challenges all friends on the social network.</summary>
public sealed class FacebookFeed : Button
{
    /// <summary>Where the game has its page on the network, and what is shown beside the challenge.</summary>
    public static string applicationPage = "", picture = "";

    public FacebookFeed() => (Name, Text, Height, Clicked) = ("challenge", "Can you beat me?", 54, OnClick);

    static void OnClick()
    {
        var player = FBUtil.Network.IsLoggedIn ? GameVars.facebookID : "guest";
        FBUtil.Network.Share(new($"{applicationPage}/qelvowatch?challenge_brag={player}", "Can you beat me?", "My new level in QELVO is : 17!", picture));
    }
}
