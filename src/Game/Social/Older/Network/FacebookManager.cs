/*
 * Draws a player's picture and name and leads the login that supplies them. init puts up a waiting
 * box and starts the network, SetInint logs in if nobody is, and the profile query ends in
 * APICallback, which fills the static fields, GameVars.heroName and the label and then shows the
 * row, hidden until that moment. The profile fields are static, so they outlive a single row, and
 * MobileRegisterCrossFacebook sends them when it registers a player.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Logs in to the social network and keeps who the player is there, with his picture.</summary>
public sealed class FacebookManager : Row
{
    const string query = "/me?fields=id,first_name,last_name,gender,email,friends.limit(30).fields(first_name,id,picture)";

    static readonly string[] permissions = ["public_profile", "email", "user_friends", "publish_actions"];

    /// <summary>As the network tells it; empty until then.</summary>
    public static string myName = "", first_name = "", last_name = "", gender = "", email = "";

    readonly Label labelInfo;
    readonly Image texture;

    public FacebookManager()
    {
        (Name, Dock, Height, Gap, Padding, Back, IsActive) = ("older network log-in", Dock.TopLeft, 76, 12, 12, Theme.Panel, false);
        Children =
        [
            new Image(Pictures.Find("avatar_1")) { Size = new(52), Corner = 12 }.As(out texture),
            new Label { HasTags = false, Overflow = Overflow.Run, Style = Theme.Heading }.As(out labelInfo),
        ];
    }

    [Page("Older network log-in")]
    static FacebookManager Example()
    {
        var manager = new FacebookManager();
        manager.APICallback("""{"first_name": "Vera", "last_name": "Noll"}""");
        // The sample answer went into static fields that registration reads too, so the names are
        // emptied again.
        myName = first_name = last_name = "";
        return manager;
    }

    /// <summary>The network is ready.</summary>
    public static bool FBinit { get; private set; }

    /// <param name="_">Says nothing.</param>
    public void init(string _)
    {
        MessageBox.Show(MessageBox.Type.Wait, "Please wait", "Connecting to Facebook");
        FBUtil.Network.Init(SetInint);
    }

    void SetInint()
    {
        FBinit = true;
        if (!FBUtil.Network.IsLoggedIn)
        {
            FBUtil.Network.LogIn(permissions, LogginFinish);
            return;
        }
        FBUtil.Network.Query(query, APICallback);
        if (myName != "")
            MessageBox.ForceHide();
    }

    void LogginFinish(string? user)
    {
        // Comes before the check for null, so that the waiting box goes after a cancelled login as
        // well.
        MessageBox.ForceHide();
        if (user is null)
            return;
        // Must be set before the query: APICallback asks for the picture by this id, and the
        // answer may come at once.
        GameVars.facebookID = user;
        FBUtil.Network.Query(query, APICallback);
    }

    void APICallback(string response)
    {
        var told = FBUtil.Read(response);
        (first_name, last_name, gender, email) = (told["first_name"].Text, told["last_name"].Text, told["gender"].Text, told["email"].Text);
        GameVars.heroName = labelInfo.Text = myName = FBUtil.DeserializeJSONProfile(response);
        this.SetActive(true);
        FBUtil.GetPictureTexture(GameVars.facebookID, found => texture.Sprite = found);
    }
}
