namespace Template;

public partial class TemplateSaveGameManager
{
    /// <summary>Makes a key fit for the paths of a database in the cloud, which gives some characters a meaning.</summary>
    public static class FirebaseHelper
    {
        private static readonly (string Character, string Name)[] names =
            [("&", "&amp"), (".", "&dot"), ("$", "&dollar"), ("#", "&hash"), ("[", "&osb"), ("]", "&csb"), ("/", "&slash")];

        public static string EncodeKey(string key) => names.Aggregate(key, (text, one) => text.Replace(one.Character, one.Name));
        public static string DecodeKey(string key) => names.Reverse().Aggregate(key, (text, one) => text.Replace(one.Name, one.Character));
    }
}
