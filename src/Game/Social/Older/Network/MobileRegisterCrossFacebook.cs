/*
 * Takes a nickname, checks it here and then sends two forms in turn: the registration and, unless
 * the name is taken, the merge of the network account with the player's own. A successful merge
 * hides this panel and starts a FacebookManager on a new canvas. The waiting box put up for the
 * first form stays through the second, and the failure handler of either form takes it away.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Whoever plays as a guest gives himself a name, and ties his account to the social network.</summary>
public sealed class MobileRegisterCrossFacebook : Column
{
    const int shortest = 3, longest = 20;

    readonly InputField nickName;
    readonly Label errorNickName;

    public MobileRegisterCrossFacebook()
    {
        (Name, Dock, Width, Padding, Gap, Align, Back) = ("older registration", Dock.Centre, 460, 24, 12, Align.Stretch, Theme.Panel);
        Children =
        [
            new InputField { Name = "older name", Height = 48, Limit = longest }.As(out nickName),
            new Label { IsActive = false, Align = Align.Centre, Style = Theme.Body with { Colour = Tones.News } }.As(out errorNickName),
            new Button { Name = "older register", Text = "Register", Height = 54, Clicked = CheckNickNameAndRegister },
        ];
    }

    [Page("Older registration")] static MobileRegisterCrossFacebook Example() => new();

    /// <summary>
    /// Trimmed at each reading, so that the checks and the forms use the same spelling: "  ab  "
    /// counts as 2 letters and is too short.
    /// </summary>
    string Wanted => nickName.Text.Trim();

    public void CheckNickNameAndRegister()
    {
        errorNickName.Text = Wanted.Length < shortest ? "NickName is too short."
            : RestrictParameters.checkIsStringCorrect(Wanted) && RestrictParameters.IsDecent(Wanted) ? "" : "NickName contains illegal characters.";
        // The empty text is also the sign that the name has passed: it hides the label and, below,
        // lets the registration go out.
        errorNickName.SetActive(errorNickName.Text != "");
        if (errorNickName.Text == "")
            registerMobile();
    }

    void registerMobile()
    {
        MessageBox.Show(MessageBox.Type.Wait, "Register", "Please wait");
        // The personal fields come from FacebookManager's static fields, which are empty strings
        // as long as no profile has been read.
        PHPCommunicator.SendForm("registerThroughMobileForFB", new()
        {
            ["nickname"] = Wanted, ["facebook_ID"] = GameVars.facebookID, ["facebook_name"] = FacebookManager.myName, ["country"] = "guest", ["pic_url"] = "",
            ["fist_name"] = FacebookManager.first_name, ["last_name"] = FacebookManager.last_name, ["gender"] = FacebookManager.gender,
            ["email"] = FacebookManager.email,
        }, reply =>
        {
            if (reply == "nickname_already_taken")
                MessageBox.Show(MessageBox.Type.Info, "Nick Name", "Nick name already taken!");
            else
                mergeFacebookAndGuest();
        }, (_, _) => MessageBox.ForceHide());
    }

    /// <summary>The services know the player by his log-in: no other account can be meant.</summary>
    void mergeFacebookAndGuest() => PHPCommunicator.SendForm("mergeFacebookAndGuest",
        new() { ["facebook_ID"] = GameVars.facebookID, ["player_ID"] = GameVars.playerID, ["nickname"] = Wanted }, reply =>
    {
        // Hidden before the reply is looked at, so that a refused merge doesn't leave the waiting
        // box up; the panel then stays open for another try.
        MessageBox.ForceHide();
        if (reply != "merge_successful")
            return;
        this.SetActive(false);
        new Canvas("network").Put(new FacebookManager()).init("");
    }, (_, _) => MessageBox.ForceHide());
}
