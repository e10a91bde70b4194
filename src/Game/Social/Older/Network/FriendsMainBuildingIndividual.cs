/*
 * A button with a friend's picture and name, which FriendsBankIndvidual takes over unchanged. The
 * constructor gives it a default avatar and no name; initialize then says whose row it is, and
 * setPicture fetches the real picture, which replaces the default when it arrives.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A friend from the social network, as the older town hall and bank list them.</summary>
public class FriendsMainBuildingIndividual : Button
{
    readonly Label _name;
    readonly Image picture;

    public FriendsMainBuildingIndividual()
    {
        Size = new(380, 74);
        Style = Theme.Quiet;
        Clicked = showProfile;
        Children =
        [
            new Row
            {
                // It fills the whole button, so it lets the pointer through for the button to get
                // the click.
                Dock = Dock.Fill, Padding = (12, 0), Gap = 14, PassesPointer = true, Children =
                [
                    new Image(Pictures.Find("avatar_1")) { Size = new(52), PassesPointer = true }.As(out picture),
                    new Label { Grow = 1, Height = 30, HasTags = false, Overflow = Overflow.Shorten, Style = Theme.Body }.As(out _name),
                ],
            },
        ];
    }

    public string userID { get; private set; } = "";

    [Page("Older network friends")]
    static Column Example()
    {
        var (hall, bank) = (new FriendsMainBuildingIndividual(), new FriendsBankIndvidual());
        hall.initialize("7", "Nana");
        bank.initialize("8", "Zed");
        return new() { Dock = Dock.Centre, Gap = 10, Children = [hall, bank] };
    }

    public void initialize(string user, string name) => (userID, Name, _name.Text) = (user, name, name);

    public void setPicture(string user)
    {
        // A row out of sight asks for no picture, and the call isn't made up for later: whoever
        // shows the row must call setPicture after that.
        if (IsActiveInScene)
            FBUtil.GetPictureTexture(user, found => picture.Sprite = found);
    }

    static void showProfile() => MessageBox.Show(MessageBox.Type.Info, "Profile Info", "More info coming soon.");
}
