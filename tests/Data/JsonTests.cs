/*
 * Checks how Json parses, converts, changes and writes documents, mostly on one shared text. Parse
 * gives a tree that is indexed by name or position, and the tests compare either the values read
 * from it or the text it writes back.
 */
using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Tests;

public class JsonTests
{
    const string Document = """{"b":1.50,"a":"7","list":[2,3.5,null],"no":false,"zero":0,"nested":{"x":"Ж \"1\""}}""";

    /// <summary>
    /// Text keeps the spelling "1.50", while Int gives 0 for it, not 1. As Bool, even the number 0
    /// is true; false, absent and nested values are not.
    /// </summary>
    [Theory]
    [InlineData("b", "1.50", 0, 1.5, true)]
    [InlineData("a", "7", 7, 7, true)]
    [InlineData("zero", "0", 0, 0, true)]
    [InlineData("no", "false", 0, 0, false)]
    [InlineData("absent", "", 0, 0, false)]
    [InlineData("nested", "", 0, 0, false)]
    public void Values_read_in_every_form(string name, string text, int whole, double number, bool truth)
    {
        var culture = CultureInfo.CurrentCulture;
        // German takes the point for a group separator, so a reading that followed the culture
        // would make 150 of "1.50".
        CultureInfo.CurrentCulture = new("de-DE");
        var value = Json.Parse(Document)[name];
        Assert.Equal((text, whole, number, truth), (value.Text, value.Int, value.Double, value.Bool));
        CultureInfo.CurrentCulture = culture;
    }

    [Fact]
    public void What_is_missing_stays_missing_at_any_depth()
    {
        var document = Json.Parse(Document);
        Assert.True(document["x"]["y"][3]["z"].IsMissing);
        Assert.Empty(document["x"]["y"]);
        // A null that is written down is a value with the text "null", not a missing one.
        Assert.Equal("null", document["list"][2].Text);
        // A number picks an object's member by position, here "b".
        Assert.Equal("1.50", document[0].Text);
        Assert.True(Json.Parse("").IsMissing);
    }

    [Fact]
    public void A_changed_document_is_written_back_in_its_order()
    {
        var document = Json.Parse(Document);
        Assert.Equal(Document, document.ToString());
        document["a"] = 0.1f;
        document["list"] = ["t", true, 4];
        document["new"] = new Json { ["k"] = double.NaN };
        // Assigning a missing value removes the member. Replaced members keep their place and new
        // ones go to the end.
        document["no"] = document["absent"];
        document.Remove("nested");
        Assert.Equal("""{"b":1.50,"a":0.1,"list":["t",true,4],"zero":0,"new":{"k":null}}""", document.ToString());
        Assert.Equal("{\n  \"k\": null\n}", document["new"].ToIndented());
    }

    /// <summary>
    /// Lines and columns count from 1. The unclosed object has 7 characters, so its error lies at
    /// column 8, just past the end.
    /// </summary>
    [Theory]
    [InlineData("{\n  \"Жар\": x1\n}", "line 2, column 10")]
    [InlineData("{\"a\": 1", "line 1, column 8")]
    [InlineData("[1] 2", "line 1, column 5")]
    public void A_broken_document_says_where(string text, string place) =>
        Assert.Contains(place, Assert.Throws<FormatException>(() => Json.Parse(text)).Message);
}
